using Dunefall.Content.Items;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Player.View;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.People;

/// <summary>Lets the hero ride on a monowheel.</summary>
static class HeroWheel
{
    const float AxleMetres = 0.44f;

    /// <summary>Metres ahead of the rider at which the camera looks.</summary>
    const float AheadMetres = 1.6f;

    static readonly ParticleKind dust = ParticleKind.DustPuffs with
    {
        Burst = 0,
        PerSecond = 30,
        Length = 1,
        Life = 0.8f,
        Size = 0.6f,
        Growth = 2.4f,
        Radius = 0.16f,
        Outwards = 0.6f,
        Upwards = 1,
    };
    static readonly ParticleKind clods = ParticleKind.SandClods with
    {
        Burst = 0,
        PerSecond = 80,
        Length = 1,
        Life = 0.6f,
        Size = 0.34f,
        Radius = 0.25f,
        Outwards = 2.8f,
        Upwards = 4.2f,
    };

    static readonly Gradient rut = new(Colour.Hex("#B9763F", 0.6f), Colour.Hex("#B9763F", 0));

    /// <summary>The monowheel that stands on the ground while its rider works.</summary>
    static readonly Template parkedWheel = new("Waiting Monowheel", () => new SceneObject
    {
        new BlobShadow(),
        new SceneObject("Leaning", scale: Hero.Size)
        {
            Body(),
            new SceneObject("Wheel", at: new Vector3(0, AxleMetres, 0))
            {
                new MeshView { model = "monowheel_wheel", isStatic = false }
            },
        },
    });

    public static void AddTo(SceneObject hero, SceneObject figure)
    {
        var wheel = new SceneObject("Wheel", at: new Vector3(0, AxleMetres, 0))
        {
            new MeshView { model = "monowheel_wheel", isStatic = false }
        };
        var graphic = new SceneObject("Monowheel")
        {
            Body(), wheel, new Monowheel_Animation { wheel = wheel.transform, radius = AxleMetres * Hero.Size }
        };
        figure.Add(new SceneObject("Saddle") { new BoneFollower { bone = "root" }, graphic });

        var cameraPoint = hero.GetInChildren<PlayerCameraPoint>(includeInactive: true)!;
        var ahead =
            new SceneObject("Riding Camera Point",
                at: cameraPoint.transform.LocalPosition + new Vector3(0, 0, AheadMetres));
        cameraPoint.monowheelOffset = ahead.transform;
        var ride = Ride();
        var start = Sound("wheel_start");
        var stop = Sound("wheel_stop");
        var riding = new Player_Monowheel
        {
            wheelGraphic = graphic.transform, idleWheel = parkedWheel, monowheel = Lent.Monowheel, cheer = "Cheer",
            cameraOffset = ahead.transform, playerCameraPoint = cameraPoint,
            slantScale = 1, slantRotationScale = -7, slantSmoothTime = 0.12f,
        };
        riding.onStarted += () =>
        {
            ride.SetActive(true);
            start.Play();
        };
        riding.onFinished += () =>
        {
            ride.SetActive(false);
            stop.Play();
            var body = figure.Get<CharacterMovements>()!;
            body.StopMonoWheelEngine();
            body.StopMonoWheelTire();
        };
        hero.Add(riding);
        hero.Add(ahead);
        hero.Add(ride);
        hero.Add(new SceneObject("Monowheel Sounds") { start, stop });
    }

    static MeshView Body() => new() { model = "monowheel", isStatic = false };

    static AudioSource Sound(string clip) => new() { clip = AudioClips.Find(clip), volume = 0.7f };

    /// <summary>Returns everything that exists only while the hero rides: dust, a rut in the ground, sounds and a view
    /// from further away.</summary>
    static SceneObject Ride()
    {
        var behind = Cloud(dust);
        var sideways = Cloud(clods);
        var hiss = new AudioSource { clip = AudioClips.Find("drift_loop"), loop = true };
        return new SceneObject("Ride", at: new Vector3(0, 0.08f, -0.35f), active: false)
        {
            new WheelTrack { dust = behind, clods = sideways, hiss = hiss }, hiss,
            new CameraPreset { preset = CameraViews.Ride, uprightPreset = CameraViews.RideUpright },
            new TrailRenderer { time = 1.1f, width = 0.2f, colours = rut },
            new SceneObject("Dust") { behind }, new SceneObject("Clods") { sideways },
        };
    }

    static ParticleEffect Cloud(ParticleKind kind) => new() { kind = kind, loop = true, playOnEnable = false };
}
