using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Motion.Wearing;

namespace Dunefall.Game.Interface.Previews;

/// Dresses the figure on the stage.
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
