using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Player;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Buildings;

/// <summary>The place beside the lookout tower where the hero raises his binoculars. The map then opens at the
/// station.</summary>
static class LookoutTowerSite
{
    const float RadiusMetres = 0.9f;
    const float SecondsToRaise = 0.2f;
    const float SecondsToLook = 2.4f;

    /// <summary>Where the hero looks, in degrees. Seen from the camera, he looks into the distance, and his binoculars
    /// are before his face.</summary>
    const float Yaw = 110;

    public static void Open(Site site, Building building)
    {
        var spot = WayOut.Spot(RadiusMetres, out var touched);
        var back = new SceneObject("Back", at: new Vector3(2.4f, 0, -3.4f), yaw: 180);
        var tower = new Tower { slot = Tool.Binoculars, resetPoint = back.transform };
        touched.onEnter += () => Look(tower);
        building.interactZone.Add(new SceneObject("Lookout Spot", at: new Vector3(2.9f, 0, -0.4f))
        {
            tower,
            back,
            spot,
            MapSign(),
            new TemplateSaveKeysContainer { keys = { [tower] = site.Name + " View" } },
        });
    }

    /// <summary>Composes a map sign in the ring on the ground, so that nobody expects the ring to lead up the
    /// tower.</summary>
    static SceneObject MapSign()
    {
        var sign = Ui.InWorld("Map Sign", new Vector3(0, 0.07f, 0), new Vector2(100), pitch: 90,
            new Image { sprite = Sprite.Pictogram("map") });
        sign.Get<Canvas>()!.isHiddenByThings = true;
        return sign;
    }

    static void Look(Tower tower)
    {
        var hero = DiNodeExternal.Get<PlayerRoot>()!;
        tower.ShowFrames();
        tower.EquipBinocular(true);
        hero.transform.TweenRotate(new Vector3(0, Yaw, 0), SecondsToRaise);
        hero.GetInChildren<Animator>()?.CrossFade("Look Out", SecondsToRaise);
        PassingSound.Play(AudioClips.Find("spyglass"), hero.transform.Position);
        tower.DelayCall(SecondsToLook, () =>
        {
            // The binoculars must be put away before the game is saved for the journey.
            tower.EquipBinocular(false);
            tower.Show();
        });
    }
}
