using System.Globalization;

namespace Dunefall.Game.Inventory.Skills;

/// <summary>What a skill says of itself, by level. The texts have places {0}, {1} … for the level's numbers.</summary>
public sealed class LeveledDescription
{
    /// <summary>A text that holds from that level on, the first being 1.</summary>
    public readonly record struct Level(int level, string text);

    /// <summary>Writes one of the numbers in a form of its own before it goes into the text.</summary>
    public readonly record struct Arg(int sourceArgId, string format = "{0}", bool useAbsoluteValue = false)
    {
        public object Format(object value) => string.Format(CultureInfo.InvariantCulture, format, Processing(value));

        public object Processing(object value) => value switch
        {
            float number when useAbsoluteValue => float.Abs(number),
            double number when useAbsoluteValue => double.Abs(number),
            _ => value,
        };
    }

    /// <summary>In rising order.</summary>
    public Level[] levels = [];
    public Arg[] overrideArgs = [];

    public bool UseOverrideArgs => overrideArgs.Length > 0;

    /// <summary>Empty below the first text's level.</summary>
    public string GetDescription(int levelIndex)
    {
        for (int i = levels.Length - 1; i >= 0; i--)
            if (levels[i].level <= levelIndex + 1)
                return levels[i].text;
        return "";
    }

    public string GetDescription(int levelIndex, object[] values) => UseOverrideArgs
        ? GetDescriptionOverrideArgs(levelIndex, values)
        : string.Format(CultureInfo.InvariantCulture, GetDescription(levelIndex), values);

    public string GetDescriptionOverrideArgs(int levelIndex, object[] values)
    {
        object[] written = [.. values];
        foreach (var arg in overrideArgs)
            if (arg.sourceArgId >= 0 && arg.sourceArgId < written.Length)
                written[arg.sourceArgId] = arg.Format(written[arg.sourceArgId]);
        return string.Format(CultureInfo.InvariantCulture, GetDescription(levelIndex), written);
    }
}
