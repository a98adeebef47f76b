using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.DevTools;

/// <summary>Shows the latest lines of the log on the screen.</summary>
public sealed class DebugConsole : Component
{
    const int Lines = 14;
    const int MaxLineCharacters = 150;

    readonly Queue<string> latest = [];
    bool isChanged;

    public required Label text;

    protected override void OnEnable() => Log.Written += Note;
    protected override void OnDisable() => Log.Written -= Note;

    protected override void Update()
    {
        if (!isChanged)
            return;
        isChanged = false;
        text.text = string.Join('\n', latest);
    }

    void Note(LogLevel level, string line)
    {
        line = line.Split('\n')[0];
        if (line.Length > MaxLineCharacters)
            line = line[..MaxLineCharacters] + "…";
        latest.Enqueue(level == LogLevel.Message
            ? line
            : $"<color={(level == LogLevel.Warning ? "#FFC63F" : "#F4694F")}>{line}</color>");
        if (latest.Count > Lines)
            latest.Dequeue();
        isChanged = true;
    }
}
