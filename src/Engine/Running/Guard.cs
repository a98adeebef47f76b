using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Running;

/// Ends a failing callback alone: the error is logged with its owner's path and the frame goes on.
internal static class Guard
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
}
