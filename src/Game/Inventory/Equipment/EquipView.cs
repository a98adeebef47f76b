using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Inventory.Equipment;

/// Marks the template that shows an item on the body.
public sealed class EquipView : Component
{
    /// Motions that end when it is put away.
    public readonly List<Tween> tweens = [];

    protected override void OnDisable()
    {
        foreach (var tween in tweens)
            tween.Kill();
        tweens.Clear();
    }
}
