using Dunefall.Content.Gifts;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.View;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.People;

/// <summary>The person whom the player steers. His parts find each other in the registry at his root.</summary>
public static class Hero
{
    /// <summary>Scale of the hero's model.</summary>
    public const float Size = 1.15f;

    public static SceneObject Create(Vector3 at, float yaw = 0)
    {
        var parts = new DiNode();
        var hero = new SceneObject("Hero", at, yaw, tag: "Player", layer: Layers.Player)
        {
            parts,
            new PlayerRoot { playerConfig = HeroWork.BareHands },
            new AlwaysSeen(), new KeepsClear(),
            new GameplayAttributes(),
            new EventBus(),
            new DataContainer(),
        };
        var hand = new SceneObject("Hand") { new BoneFollower { bone = "tool_r" } };
        var figure = new SceneObject("Figure", scale: Size)
        {
            new Animator { controller = HeroAnimations.Controller },
            new PlayerAnimationEvents(),
            new PeopleView { model = "hero" },
            new BlobShadow(),
            HeroSounds.Create(),
            HeroSounds.Steps(),
            new StrikeEffort(),
            new Wading(),
            hand,
        };
        hero.Add(figure);
        hero.Add(new SceneObject("Camera Point", at: new Vector3(0, 0.6f, 0))
        {
            new PlayerCameraPoint(),
            new RemoteCameraPresets { presets = CameraViews.Walks },
            new CameraPreset { preset = CameraViews.Walk, uprightPreset = CameraViews.WalkUpright },
            new AudioListener(),
        });
        HeroLegs.AddTo(hero);
        HeroBreath.AddTo(hero);
        HeroBag.AddTo(hero, hand);
        HeroWork.AddTo(hero);
        HeroVacuum.AddTo(figure);
        HeroWheel.AddTo(hero, figure);
        HeroHands.AddTo(hero);
        HeroBuilding.AddTo(hero);
        HeroGuide.AddTo(hero);
        hero.Add(Countdown.Compose());
        parts.references.Add(hero);
        foreach (var part in hero.GetAllInChildren<Component>(includeInactive: true))
            parts.references.Add(part);
        return hero;
    }
}
