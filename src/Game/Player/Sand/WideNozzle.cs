using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Sand;

/// <summary>Makes a vacuum take more sand at once while it is in the hero's hand.</summary>
public sealed class WideNozzle : Component
{
    Player_SandBrush? brush;

    /// <summary>Multiplies the radius in which the vacuum takes sand.</summary>
    public required float factor;

    protected override void OnEnable()
    {
        brush = GetInParents<IDiNode>()?.Get<Player_SandBrush>();
        Widen(factor);
    }

    protected override void OnDisable() => Widen(1 / factor);

    void Widen(float by)
    {
        if (brush is null)
            return;
        brush.brushRadius *= by;
        brush.brushSolid *= by;
    }
}
