using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Running;

/// <summary>Ends a failing callback alone: the error is logged with its owner's path and the frame goes on.</summary>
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

    /// <summary>For events of the engine's own; the listeners after a failing one aren't called.</summary>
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
