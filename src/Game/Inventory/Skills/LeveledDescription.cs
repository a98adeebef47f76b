using System.Globalization;

namespace Dunefall.Game.Inventory.Skills;

/// <summary>Describes a skill at each of its levels. The texts contain {0}, {1} and so on, which are replaced by the
/// level's numbers.</summary>
public sealed class LeveledDescription
{
    /// <summary>A text that is used from this level on. The first level is 1.</summary>
    public readonly record struct Level(int level, string text);

    /// <summary>Formats one of the numbers before it is inserted into the text.</summary>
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

    /// <summary>The texts in ascending order of their levels.</summary>
    public Level[] levels = [];
    public Arg[] overrideArgs = [];

    public bool UseOverrideArgs => overrideArgs.Length > 0;

    /// <summary>Returns an empty text if the level is below that of the first text.</summary>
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
