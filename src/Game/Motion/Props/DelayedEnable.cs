using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// Brings things into the scene a little later.
public sealed class DelayedEnable : Component
{
    /// In real seconds.
    public float delay;
    public List<SceneObject> list = [];

    protected override void OnCreate() => Tweening.CallAnyway(delay, () => list.ForEach(static one => one.SetActive(true)), target: this);
}
