namespace Dunefall.Engine.Running;

/// <summary>Runs callbacks so that an error in one doesn't stop the frame. The error is logged with the path
/// of the object that caused it.</summary>
internal static class SafeCall
{
    public static void Run<T>(T owner, System.Action<T> call) where T : EngineObject
    {
        try
        {
            call(owner);
        }
        catch (Exception error)
        {
            Log.Exception(error, owner);
        }
    }

    /// <summary>Raises one of the engine's own events. If a listener fails, the
    /// listeners after it aren't called.</summary>
    public static void Raise<T>(System.Action<T>? listeners, T value)
    {
        try
        {
            listeners?.Invoke(value);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
