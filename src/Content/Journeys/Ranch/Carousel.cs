using System.Linq;
using Dunefall.Content.Effects;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>The prize of a ranch level: a carpenter's merry-go-round for hens, buried under the sand of the yard. When
/// the hero winds it up with its key, it turns and the hens ride on wooden donkeys, until the fourth seat throws off a
/// gold chest.</summary>
static class Carousel
{
    public const string Name = "Merry Go Round";
    public const string Sand = "Carousel Sand";

    /// <summary>Seconds for which the camera watches the merry-go-round.</summary>
    public const float SecondsToWatch = 8;

    const float RadiusMetres = 2.7f;

    /// <summary>Side of the square around which paths lead while the merry-go-round turns. It is a little smaller than
    /// the floor, because its corners reach further out.</summary>
    const float SquareMetres = 5;

    const float SeatRadiusMetres = 1.9f;
    const float SaddleMetres = 0.62f;
    const float FloorMetres = 0.07f;
    const float TopMetres = 3.8f;
    const float DegreesPerSecond = 46;
    const float SecondsToStart = 2.4f;
    const float SecondsToWindUp = 1.1f;
    const float SecondsToThrow = 5;
    const int Riders = 3;

    static readonly Vector3 middle = new(6.1f, 0, -6.4f);
    static readonly Vector3 heroAside = new(3.2f, 0, -2.6f);

    /// <summary>Where the chest lands. Further south, the beam of the ranch's gate would hide it, and further west, it
    /// would be out of view on upright screens.</summary>
    static readonly Vector3 landing = new(3.5f, 0, -4);

    public static void In(SceneObject hall)
    {
        const int side = 7;
        new Things(hall)[RanchThings.PenName].SetActive(false);
        var turning = new Turning { axis = Vector3.UnitY, degreesPerSecond = 0 };
        var turned = new SceneObject("Turned")
        {
            turning, new MeshView { model = "carousel", isStatic = false }, new BlobShadow { radius = RadiusMetres }
        };
        var mounts = new SceneObject[Riders];
        for (int i = 0; i < Riders; i++)
            turned.Add(mounts[i] = Mount(90 * i));
        var seat = SeatAt(90 * Riders);
        var chest = CarriedChest.On(seat, Cells.GoldChest, Chest.Gold.Standing("Carousel", 0, 0), FloorMetres);
        turned.Add(seat);
        var music = PlaceSounds.Near("carousel_loop", full: 7, silent: 30);
        music.SetActive(false);
        var body = new CapsuleCollider { radius = 0.85f, height = 4.7f, center = new Vector3(0, 1.5f, 0) };
        var obstacle = new NavigationObstacle { size = new Vector3(1.4f, 2, 1.4f), center = Vector3.UnitY };
        var place = new SceneObject(Name + " Place", middle, layer: Layers.Wall)
        {
            turned, music, body, obstacle,
            Repair.Of(Name, Name, "WIND UP", Recipe.OneKey, new Vector2(2, 2), WindUp,
                new Surprise(hall, middle + new Vector3(-0.6f, 0, 0.4f), 17, SecondsToWatch - 2) { Opened = turned }),
        };
        var sand = new SandField
        {
            name = Sand, x = middle.X, z = middle.Z, width = side, depth = side, sand = 16, finds = [],
            buries = false, hasBays = false,
        }.Compose();
        hall.Add(place, sand);
        // The hero can't use the key before he has dug the whole merry-go-round free.
        var dug = new Things(sand).Get<SandPlaneGameplay>(Sand);
        var windUpPanel = new Things(place).Get<Door>(Name).UpgradePanel;
        // The pole keeps the hero from the sand in the middle, so less than usual has to be dug.
        dug.CleaningCompletionThreshold = 0.8f;
        windUpPanel.Collider!.Enabled = false;
        place.Add(new SceneObject("Uncovering")
        {
            new Awaited(() => dug.IsCleaned, null, () => windUpPanel.Collider.Enabled = !windUpPanel.IsMaxLevel)
        });

        void WindUp()
        {
            const float near = RadiusMetres + 0.45f;
            MakeWay.Between(hall, new(middle.X - near, middle.Z - near), new(middle.X + near, middle.Z + near),
                static _ => heroAside);
            body.radius = RadiusMetres;
            obstacle.size = new Vector3(SquareMetres, 2, SquareMetres);
            PutKeyIn(turned);
            DiNodeExternal.Get<FxService>()?.PlayPooled(turned.transform.Position + Vector3.UnitY * TopMetres,
                EffectList.Confetti.Name);
            music.SetActive(true);
            Tweening.Virtual(0, DegreesPerSecond, SecondsToStart, speed => turning.degreesPerSecond = speed, turned)
                .SetDelay(SecondsToWindUp);
            foreach (var (hen, mount) in hall.GetAllInChildren<Following>().Zip(mounts))
                MountUp(hen, mount);
            Tweening.CallAfter(SecondsToThrow, () =>
            {
                chest.transform.SetParent(hall.transform);
                chest.transform.TweenLocalRotate(Vector3.Zero, 0.5f);
                CarriedChest.JumpOff(chest, hall.transform.Point(landing));
            }, target: turned).SkipIfUnseen();
        }
    }

    /// <summary>Lets a hen hop over the yard and up into a saddle, even if the merry-go-round turns already.</summary>
    static void MountUp(Following hen, SceneObject mount)
    {
        const float metresPerSecond = 5;
        const float height = 0.9f;
        const float bobMetres = 0.22f;
        const float secondsToBob = 0.9f;
        hen.agent.Enabled = hen.Enabled = false;
        hen.Get<Strolling>()?.Enabled = false;
        var rider = new Things(mount)["Rider"];
        float distance = Vector3.Distance(hen.transform.Position, mount.transform.Position);
        hen.transform.TweenJump(() => rider.transform.Position, height, Math.Max(2, (int)(distance / 2)),
            distance / metresPerSecond)
            .OnComplete(() =>
        {
            hen.sceneObject.SetActive(false);
            rider.SetActive(true);
            mount.transform.TweenLocalMove(mount.transform.LocalPosition + new Vector3(0, bobMetres, 0), secondsToBob)
                .SetEase(Ease.InOutSine)
                .SetLoops(-1, LoopMode.Yoyo);
        });
    }

    static void PutKeyIn(SceneObject turned)
    {
        var key = new SceneObject("Winding Key", new Vector3(0, TopMetres, 0), scale: 0.01f)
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
            new SceneObject("Rider", new Vector3(0, SaddleMetres, 0), active: false)
            {
                Animal.SleepingHen(default, yaw: 180)
            });
        mount.transform.LocalPosition += new Vector3(0, 0.25f, 0);
        return mount;
    }

    static SceneObject SeatAt(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * Angles.ToRadians);
        return new SceneObject("Seat", new Vector3(SeatRadiusMetres * cos, 0, SeatRadiusMetres * sin), yaw: -angle);
    }
}
