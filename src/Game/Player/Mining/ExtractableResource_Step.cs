using Dunefall.Engine.Drawing;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.Mining;

/// <summary>One piece of a resource, which breaks off as a whole.</summary>
public sealed class ExtractableResource_Step : Component
{
    readonly List<(Renderer renderer, Colour tint)> tints = [];

    /// <summary>Item that this piece gives in place of the resource's own.</summary>
    public CommonItem? OverridenDrop;

    /// <summary>Name of the effect that plays where the piece breaks.</summary>
    public string destructionFxName = "";

    /// <summary>Tool level that the resource needs while this piece is the next to break; −1 uses the resource's own
    /// level.</summary>
    public int ReqLevel = -1;

    /// <summary>Damage to the piece, from 0 (whole) to 1 (broken).</summary>
    public float DestructProgress { get; private set; } = 1;

    public int GetIndex() => transform.SiblingIndex;

    public bool IsDestructed() => DestructProgress >= 1;

    public void Blow(float progress) => DestructProgress = progress;

    public void HealthReset() => DestructProgress = 0;

    /// <summary>Tints everything visible of the piece until <see cref="SetMaterialDefault"/> is called.</summary>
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
