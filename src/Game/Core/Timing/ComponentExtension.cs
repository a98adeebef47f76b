using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Core.Timing;

/// <summary>Calls that come later or every frame, for as long as an object is active.</summary>
public static class ComponentExtension
{
    /// <summary>Once, in a later frame, when that much scaled time has passed; never if the host's object goes off
    /// before.</summary>
    public static Routine DelayCall(this Component host, float delay, Action? callback)
    {
        return host.StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(delay);
            callback?.Invoke();
        }
    }

    /// <summary>At once and then every frame, with the scaled time since the first call.</summary>
    public static Routine UpdateCall(this Component host, Action<float>? callback)
    {
        return host.StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            float passed = 0;
            while (true)
            {
                callback?.Invoke(passed);
                yield return Wait.Frame;
                passed += GameTime.deltaTime;
            }
        }
    }

    /// <summary>The object's own component of that class, added when it has none.</summary>
    public static T EnsureComponent<T>(this SceneObject one) where T : Component, new() =>
        one.Get<T>() ?? one.AddComponent<T>();

    /// <summary>The first on or below the object, made when there is none.</summary>
    public static DataContainer GetDataContainer(this SceneObject one) =>
        one.GetInChildren<DataContainer>() ?? one.AddComponent<DataContainer>();
}
