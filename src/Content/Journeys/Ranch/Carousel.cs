using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Dunefall.Content.Effects;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>The carpenter's merry-go-round for hens lies under the sand of the yard. Wound up with its key it turns,
/// and the hens ride on wooden donkeys, until a gold chest is thrown off the fourth seat.</summary>
static class Carousel
{
    public const string Name = "Merry Go Round";
    public const string Sand = "Carousel Sand";

    /// <summary>Seconds for which the camera watches the merry-go-round.</summary>
    public const float SecondsToWatch = 8;

    const float Radius = 2.7f;
    const float Seat = 1.9f;
    const float Saddle = 0.62f;
    const float Floor = 0.07f;
    const float Top = 3.8f;
    const float DegreesPerSecond = 46;
    const float SecondsToStart = 2.4f;
    const float SecondsToWindUp = 1.1f;
    const float SecondsToThrow = 5;
    const int Riders = 3;

    static readonly Vector3 at = new(6.1f, 0, -6.4f);
    static readonly Vector3 aside = new(3.2f, 0, -2.6f);
    static readonly Vector3 below = new(2.5f, 0, -7.6f);

    public static void In(SceneObject hall)
    {
        const int side = 7;
        new Things(hall)[RanchThings.PenName].SetActive(false);
        var turning = new Turning { axis = Vector3.UnitY, degreesPerSecond = 0 };
        var turned = new SceneObject("Turned") { turning, new MeshView { model = "carousel", isStatic = false } };
        var mounts = new SceneObject[Riders];
        for (int i = 0; i < Riders; i++)
            turned.Add(mounts[i] = Mount(90 * i));
        var seat = SeatAt(90 * Riders);
        var chest = CarriedChest.On(seat, Cells.GoldChest, Chest.Gold.Standing("Carousel", 0, 0), Floor);
        turned.Add(seat);
        var music = PlaceSounds.Near("carousel_loop", full: 7, silent: 30);
        music.SetActive(false);
        var body = new CapsuleCollider { radius = 0.85f, height = 4.7f, center = new Vector3(0, 1.5f, 0) };
        var place = new SceneObject(Name + " Place", at, layer: Layers.Wall)
        {
            turned, music, body, new NavigationObstacle { size = new Vector3(1.4f, 2, 1.4f), center = Vector3.UnitY },
            Repair.Of(Name, Name, "WIND UP", Recipe.OneKey, new Vector2(2, 2), WindUp,
                new Surprise(hall, at + new Vector3(0, 0, 0.4f), 17, SecondsToWatch - 2)),
        };
        var sand = new SandField
        {
            name = Sand, x = at.X, z = at.Z, width = side, depth = side, sand = 16, finds = [], buries = false
        }.Compose();
        hall.Add(place, sand);
        // The key can be used only once the whole merry-go-round is dug free.
        var dug = new Things(sand).Get<SandPlaneGameplay>(Sand);
        var lockOfIt = new Things(place).Get<Door>(Name).UpgradePanel;
        // The pole keeps the hero from the sand in the middle, so less than usual has to be dug.
        dug.CleaningCompletionThreshold = 0.8f;
        lockOfIt.Collider!.Enabled = false;
        place.Add(new SceneObject("Uncovering")
        {
            new Awaited(() => dug.IsCleaned, null, () => lockOfIt.Collider.Enabled = !lockOfIt.IsMaxLevel)
        });

        void WindUp()
        {
            MakeWay.Between(hall, new(at.X - Radius, at.Z - Radius), new(at.X + Radius, at.Z + Radius),
                static _ => aside);
            body.radius = Radius;
            PutKeyIn(turned);
            DiNodeExternal.Get<FxService>()?.PlayPooled(turned.transform.Position + Vector3.UnitY * Top,
                EffectList.Confetti.Name);
            music.SetActive(true);
            Tweening.Virtual(0, DegreesPerSecond, SecondsToStart, speed => turning.degreesPerSecond = speed, turned)
                .SetDelay(SecondsToWindUp);
            foreach (var (hen, mount) in hall.GetAllInChildren<Following>().Zip(mounts))
                MountUp(hen, mount);
            Tweening.CallAnyway(SecondsToThrow, () =>
            {
                chest.transform.SetParent(hall.transform);
                chest.transform.TweenLocalRotate(Vector3.Zero, 0.5f);
                CarriedChest.JumpOff(chest, hall.transform.Point(below));
            }, target: turned);
        }
    }

    /// <summary>The hen hops over the yard and up into the saddle, which may already turn.</summary>
    static void MountUp(Following hen, SceneObject mount)
    {
        const float pace = 5;
        const float height = 0.9f;
        const float bob = 0.22f;
        const float secondsToBob = 0.9f;
        hen.agent.Enabled = hen.Enabled = false;
        hen.Get<Strolling>()?.Enabled = false;
        var rider = new Things(mount)["Rider"];
        float way = Vector3.Distance(hen.transform.Position, mount.transform.Position);
        hen.transform.TweenJump(() => rider.transform.Position, height, Math.Max(2, (int)(way / 2)), way / pace)
            .OnComplete(() =>
        {
            hen.sceneObject.SetActive(false);
            rider.SetActive(true);
            mount.transform.TweenLocalMove(mount.transform.LocalPosition + new Vector3(0, bob, 0), secondsToBob)
                .SetEase(Ease.InOutSine)
                .SetLoops(-1, LoopMode.Yoyo);
        });
    }

    static void PutKeyIn(SceneObject turned)
    {
        var key = new SceneObject("Winding Key", new Vector3(0, Top, 0), scale: 0.01f)
        {
            new Turning { axis = Vector3.UnitY, degreesPerSecond = -150 },
            new MeshView { model = "winding_key", isStatic = false },
        };
        var ratchet = new AudioSource { clip = AudioClips.Find("carousel_winds") };
        turned.Add(key, new SceneObject("Ratchet") { ratchet });
        ratchet.Play();
        key.transform.TweenScale(1.6f, SecondsToWindUp / 2).SetEase(Ease.OutBack);
    }

    /// <summary>Makes a wooden donkey with its rider, which faces the way the merry-go-round turns.</summary>
    static SceneObject Mount(float angle)
    {
        var mount = SeatAt(angle);
        mount.Add(
            new MeshView { model = "carousel_donkey", isStatic = false },
            new SceneObject("Rider", new Vector3(0, Saddle, 0), active: false) { Animal.Asleep(default, yaw: 180) });
        mount.transform.LocalPosition += new Vector3(0, 0.25f, 0);
        return mount;
    }

    static SceneObject SeatAt(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * Angles.ToRadians);
        return new SceneObject("Seat", new Vector3(Seat * cos, 0, Seat * sin), yaw: -angle);
    }
}
