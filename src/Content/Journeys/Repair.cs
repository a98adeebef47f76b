using Dunefall.Content.Panels;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys;

/// <summary>A broken thing that the hero can repair once, by bringing what it lacks.</summary>
static class Repair
{
    /// <summary>Makes the repair. Players read <paramref name="shownAs"/> in place of the name. Once the thing is
    /// repaired, <paramref name="done"/> runs, and the camera shows it if there is a surprise to be
    /// <paramref name="seen"/>. The price board opens only within the <paramref name="square"/> if there is one: see
    /// <see cref="Panel.Compose"/>.</summary>
    public static SceneObject Of(
        string name, string shownAs, string button, UpgradeRecipe needs, Vector2 place,
        Action? done = null, Surprise? seen = null, (Vector3 middle, float side)? square = null)
    {
        var panel = Panel.Compose(name, UPEnumType.None, place, shownAs, [button], square: square);
        var nothing = new BoxCollider { size = Vector3.One * 0.01f, isTrigger = true };
        var work = new Door
        {
            upgradePanel = panel.Get<UpgradePanel>()!, recipe = needs, itemName = shownAs, leaves = [],
            blocks = nothing, openSound = new AudioSource { clip = AudioClips.Find("jingle_tada") },
        };
        work.onOpened += isOld =>
        {
            if (isOld || seen is null)
                done?.Invoke();
            else
                seen.Show(done!);
        };
        return new SceneObject(name)
        {
            work, nothing, work.openSound, panel, new TemplateSaveKeysContainer { keys = { [work] = name } }
        };
    }
}
