using System.CommandLine;
using System.CommandLine.Parsing;
using System.Globalization;
using System.IO;
using System.Linq;
using Dunefall.Content;
using Dunefall.Content.Loading;
using Dunefall.Content.Quests;

namespace Dunefall;

/// <summary>The options of the command line.</summary>
sealed record Options(string DataFolder, int Width, int Height, string Scene, string? Picture,
    double PictureDelaySeconds,
    bool IsDebug, string? Step)
{
    static readonly Option<string> data = new("--data") { Description = "Keeps saves and settings in this folder" };
    static readonly Option<(int, int)> size = new("--size")
    {
        Description = "The window's size, such as 1280x720",
        CustomParser = ReadSize,
        DefaultValueFactory = _ => (1280, 720),
    };
    static readonly Option<string> scene = new("--scene")
    {
        Description =
            $"Starts in this scene instead of where the player left off: {string.Join(", ", SceneList.Names)}",
        CustomParser = ReadScene,
        DefaultValueFactory = static _ => LoadingScene.Name,
    };
    static readonly Option<string> picture =
        new("--picture") { Description = "Writes what the window shows to this PNG file and quits" };
    static readonly Option<double> after = new("--after")
    {
        Description = "Seconds of play before the picture",
        CustomParser = ReadSeconds,
        DefaultValueFactory = _ => 3,
    };

    static readonly Option<string> debug = new("--debug")
    {
        Description =
            "For developers: shows their panel. With a step of the story, the game starts there: "
            + string.Join(", ", Steps),
        Arity = ArgumentArity.ZeroOrOne,
        HelpName = "step",
        CustomParser = ReadStep,
    };

    public static RootCommand Command { get; } =
        new("Dunefall: clear the sand, wake the village.") { data, size, scene, picture, after, debug };

    static IEnumerable<string> Steps => VillageStory.Line.Steps.Select(static step => step.Key);

    /// <summary>The folder for saves and settings if the player names none. It may not exist yet: it is created when
    /// the game first needs it.</summary>
    static string UsualFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify), "Dunefall");

    /// <summary>Returns the options, or null if the program should end at once. The exit code is then 0 if the player
    /// only asked for help, and 2 if the command line is wrong.</summary>
    public static Options? Read(string[] arguments, TextWriter errors, out int exitCode)
    {
        var result = Command.Parse(arguments);
        exitCode = result.Errors.Count > 0 ? 2 : 0;
        if (exitCode != 0)
        {
            errors.WriteLine(result.Errors[0].Message);
            return null;
        }
        if (result.Action is not null)
        {
            exitCode = result.Invoke();
            return null;
        }
        var (width, height) = result.GetValue(size);
        return new Options(result.GetValue(data) ?? UsualFolder, width, height, result.GetValue(scene)!,
            result.GetValue(picture), result.GetValue(after),
            result.GetResult(debug) is not null, result.GetValue(debug));
    }

    static (int, int) ReadSize(ArgumentResult result)
    {
        string text = result.Tokens.Count > 0 ? result.Tokens[0].Value : "";
        string[] parts = text.Split('x');
        if (parts.Length == 2 && ReadSide(parts[0], out int width) && ReadSide(parts[1], out int height))
            return (width, height);
        result.AddError($"\"{text}\" isn't a window size; write it like 1280x720");
        return default;
    }

    static string ReadScene(ArgumentResult result)
    {
        string name = result.Tokens.Count > 0 ? result.Tokens[0].Value : "";
        if (!SceneList.Names.Contains(name))
            result.AddError($"\"{name}\" isn't a scene; choose one of {string.Join(", ", SceneList.Names)}");
        return name;
    }

    static string? ReadStep(ArgumentResult result)
    {
        if (result.Tokens.Count == 0)
            return null;
        string name = result.Tokens[0].Value;
        if (!Steps.Contains(name))
            result.AddError($"\"{name}\" isn't a step of the story; choose one of {string.Join(", ", Steps)}");
        return name;
    }

    static double ReadSeconds(ArgumentResult result)
    {
        string text = result.Tokens.Count > 0 ? result.Tokens[0].Value : "";
        if (double.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double seconds))
            return seconds;
        result.AddError($"\"{text}\" isn't a number of seconds");
        return default;
    }

    static bool ReadSide(string text, out int pixels) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out pixels) && pixels is >= 200 and <= 8192;
}
