using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Craftables;

/// Shows a thing as a pale shape of what it will be, until that is switched off.
public sealed class OutlinePreview : Component
{
    public bool enableOnCreate;
    public Colour colour = Colour.Hex("#BFE8F2");

    protected override void OnCreate()
    {
        if (enableOnCreate)
            SetOutline(true);
    }

    public void SetOutline(bool enable)
    {
        foreach (var renderer in GetAllInChildren<Renderer>(includeInactive: true))
        {
            renderer.SetColour(Renderer.LockColour, colour);
            renderer.SetFloat(Renderer.LockGrey, 1);
            renderer.SetFloat(Renderer.Locked, enable ? 1 : 0);
        }
    }
}
