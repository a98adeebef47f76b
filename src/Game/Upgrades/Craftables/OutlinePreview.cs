using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>Shows a thing as a pale shape of what it will be, until that is switched off.</summary>
public sealed class OutlinePreview : Component
{
    /// <summary>From 0 to 1.</summary>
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
