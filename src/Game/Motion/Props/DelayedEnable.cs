using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>Brings things into the scene a little later.</summary>
public sealed class DelayedEnable : Component
{
    /// <summary>In real seconds.</summary>
    public float delay;
    public List<SceneObject> list = [];

    protected override void OnCreate() =>
        Tweening.CallAnyway(delay, () => list.ForEach(static one => one.SetActive(true)), target: this);
}
