using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Core.Timing;

/// <summary>Lets a component be called later or in every frame, for as long as its object is active.</summary>
public static class ComponentExtension
{
    /// <summary>Calls back once, after <paramref name="delay"/> seconds of game time. If the host's object is switched
    /// off before, the call is lost.</summary>
    public static Routine DelayCall(this Component host, float delay, Action? callback)
    {
        return host.StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(delay);
            callback?.Invoke();
        }
    }

    /// <summary>Calls back at once and then in every frame, with the seconds of game time since the first
    /// call.</summary>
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

    /// <summary>Returns the object's component of this class, and adds one if there is none.</summary>
    public static T EnsureComponent<T>(this SceneObject one) where T : Component, new() =>
        one.Get<T>() ?? one.AddComponent<T>();

    /// <summary>Returns the first data container on or below the object, and adds one if there is none.</summary>
    public static DataContainer GetDataContainer(this SceneObject one) =>
        one.GetInChildren<DataContainer>() ?? one.AddComponent<DataContainer>();
}
