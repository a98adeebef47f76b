using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>Activates objects some time after the start of the scene.</summary>
public sealed class DelayedEnable : Component
{
    /// <summary>Real seconds, whatever the speed of the game.</summary>
    public float delay;
    public List<SceneObject> list = [];

    protected override void OnCreate() =>
        Tweening.CallAfter(delay, () => list.ForEach(static one => one.SetActive(true)), target: this);
}
