using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Player;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Buildings;

/// <summary>Beside the lookout tower the hero raises his binoculars whenever he likes, and the map opens where the
/// station lies.</summary>
static class Outlook
{
    const float Radius = 0.9f;
    const float SecondsToRaise = 0.2f;
    const float SecondsToLook = 2.4f;

    public static void Open(Site site, Building building)
    {
        var spot = WayOut.Spot(Radius, out var touched);
        var back = new SceneObject("Back", at: new Vector3(2.4f, 0, -3.4f), yaw: 180);
        var tower = new Tower { slot = Tool.Binoculars, resetPoint = back.transform };
        touched.onEnter += () => Look(tower);
        building.interactZone.Add(new SceneObject("Outlook", at: new Vector3(2.9f, 0, -0.4f))
        {
            tower,
            back,
            spot,
            MapSign(),
            new TemplateSaveKeysContainer { keys = { [tower] = site.name + " View" } },
        });
    }

    /// <summary>In the ring: nobody shall think that it leads up the tower.</summary>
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
        hero.transform.EulerAngles = Vector3.Zero;
        hero.GetInChildren<Animator>()?.CrossFade("Look Out", SecondsToRaise);
        PassingSound.Play(AudioClips.Find("spyglass"), hero.transform.Position);
        tower.DelayCall(SecondsToLook, () =>
        {
            // Before the game is saved for the way.
            tower.EquipBinocular(false);
            tower.Show();
        });
    }
}
