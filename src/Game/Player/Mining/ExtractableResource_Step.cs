using System.Collections.Generic;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.Mining;

/// <summary>One piece of a resource, which breaks off as a whole.</summary>
public sealed class ExtractableResource_Step : Component
{
    readonly List<(Renderer renderer, Colour tint)> tints = [];

    /// <summary>What it gives in place of the resource's item.</summary>
    public CommonItem? OverridenDrop;

    /// <summary>The effect that is played where it is.</summary>
    public string destructionFxName = "";

    /// <summary>The tool that the resource needs while this piece is the next to break; −1 leaves it to the
    /// resource.</summary>
    public int ReqLevel = -1;

    /// <summary>1 is broken.</summary>
    public float DestructProgress { get; private set; } = 1;

    public int GetIndex() => transform.SiblingIndex;

    public bool IsDestructed() => DestructProgress >= 1;

    public void Blow(float progress) => DestructProgress = progress;

    public void HealthReset() => DestructProgress = 0;

    /// <summary>Gives all that is seen of it one tint, until <see cref="SetMaterialDefault"/>.</summary>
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
