using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>Shows something that isn't built yet as a pale shape.</summary>
public sealed class OutlinePreview : Component
{
    /// <summary>Share of the pale colour, from 0 to 1.</summary>
    const float Paleness = 0.85f;

    public bool enableOnCreate;
    public Colour colour = Colour.Hex("#E6F6FA");

    protected override void OnCreate()
    {
        if (enableOnCreate)
            SetOutline(true);
    }

    public void SetOutline(bool enable)
    {
        foreach (var renderer in GetAllInChildren<Renderer>(includeInactive: true))
        {
            renderer.SetColour(Renderer.LerpColour, colour);
            renderer.SetFloat(Renderer.Lerp, enable ? Paleness : 0);
        }
    }
}
