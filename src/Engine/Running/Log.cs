namespace Dunefall.Engine.Running;

public enum LogLevel
{
    Message,
    Warning,
    Error,
}

/// <summary>The game's log. To write it to a file or to check it in a test, listen to <see cref="Written"/>.</summary>
public static class Log
{
    public static event System.Action<LogLevel, string>? Written;

    public static void Message(string text, EngineObject? who = null) => Write(LogLevel.Message, text, who);
    public static void Warning(string text, EngineObject? who = null) => Write(LogLevel.Warning, text, who);
    public static void Error(string text, EngineObject? who = null) => Write(LogLevel.Error, text, who);
    public static void Exception(Exception error, EngineObject? who = null) =>
        Write(LogLevel.Error, error.ToString(), who);

    static void Write(LogLevel level, string text, EngineObject? who) =>
        Written?.Invoke(level, who is null ? text : $"{who}: {text}");
}
