using System.Collections.Generic;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.Mining;

/// One piece of a resource, which breaks off as a whole.
public sealed class ExtractableResource_Step : Component
{
    readonly List<(Renderer renderer, Colour tint)> tints = [];

    /// What it gives in place of the resource's item.
    public CommonItem? OverridenDrop;

    /// The effect that is played where it is.
    public string destructionFxName = "";

    /// The tool that the resource needs while this piece is the next to break; −1 leaves it to the resource.
    public int ReqLevel = -1;

    /// 1 is broken.
    public float DestructProgress { get; private set; } = 1;

    public int GetIndex() => transform.SiblingIndex;

    public bool IsDestructed() => DestructProgress >= 1;

    public void Blow(float progress) => DestructProgress = progress;

    public void HealthReset() => DestructProgress = 0;

    /// Gives all that is seen of it one tint, until <see cref="SetMaterialDefault"/>.
    public void SetMaterial(Colour tint)
    {
        if (tints.Count == 0)
            foreach (var renderer in GetAllInChildren<Renderer>(includeInactive: true))
                tints.Add((renderer, renderer.tint));
        foreach (var (renderer, _) in tints)
            renderer.tint = tint;
    }

    public void SetMaterialDefault()
    {
        foreach (var (renderer, own) in tints)
            renderer.tint = own;
        tints.Clear();
    }
}
