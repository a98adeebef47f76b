using Dunefall.Engine.Drawing;
using Dunefall.Game.Motion.Wearing;

namespace Dunefall.Game.Spare.Interface.Previews;

/// <summary>Puts a piece of clothing on the figure that a shop shows.</summary>
public sealed class SkinnedWearPreview : Component, IPreview
{
    public void SetWearPreview(ISkin skin, SceneObject target)
    {
        var body = target.GetInChildren<PeopleView>(includeInactive: true)!;
        if (skin.GetWearAlphaMask() is { } covered)
            body.hiddenParts = [.. covered];
        GetInChildren<Equipmentizer>(includeInactive: true)?.Equip(body);
    }
}
