/*
 * Builds a wagon with two hinged roof halves and a stock of rockets, then runs its show as calls
 * scheduled ahead of time. GoOff expects an object made by Wagon, since it finds the parts by name
 * among the direct children. It puts the station lamps out, gives each rocket a delayed Launch
 * that ends in Burst, and schedules SailDown for the chest and then the return of the lamps. These
 * steps share the timing constants, so changing one moves whatever comes after it.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys.Station;

/// <summary>A wagon full of rockets that never reached its feast. Its roof swings open, and the rockets go off one
/// after another over the dark station. The last one brings down a gold chest on a parachute.</summary>
static class Fireworks
{
    const string Roof = "Roof";
    const string Rocket = "Rocket";
    const float SecondsToOpen = 0.9f;
    const float SecondsBetweenRockets = 0.42f;
    const float SecondsToRise = 0.75f;
    const float SecondsToSail = 2.4f;
    /// <summary>
    /// GoOff times the end of the show by this number, and Launch treats the rocket numbered one
    /// below it as the last, so the wagon must carry exactly this many.
    /// </summary>
    const int Rockets = 12;
    const int InARow = 6;

    static readonly Colour[] colours =
        [Colour.Hex("#FF6A4D"), Colour.Hex("#FFC93D"), Colour.Hex("#3FE0CF"), Colour.Hex("#FF7FC4"),
            Colour.Hex("#9C8CFF")];

    /// <summary>Edge of the roof, relative to the wagon, in metres.</summary>
    static readonly Vector3 hinge = new(0, 2.25f, 0.95f);

    /// <summary>
    /// Sets the rockets in two rows centred on the wagon, with x running from -2.5 * 0.76 = -1.9 to
    /// 1.9 metres. Rockets 0 to 5 stand at negative z, 6 to 11 at positive z. GoOff numbers them by
    /// their order among the children.
    /// </summary>
    public static SceneObject Wagon(float x, float z)
    {
        const float apart = 0.76f;
        const float row = 0.45f;
        const float floor = 1.5f;
        Vector3 box = new(5, 3, 2.1f);
        var wagon = new SceneObject("Rocket Wagon", new Vector3(x, StationThings.OnRails, z), layer: Layers.Wall)
        {
            new MeshView { model = "rocket_wagon" },
            new BoxCollider { size = box, center = new Vector3(0, box.Y / 2, 0) },
            HalfARoof(hinge, yaw: 0), HalfARoof(hinge with { Z = -hinge.Z }, yaw: 180),
        };
        for (int i = 0; i < Rockets; i++)
            wagon.Add(new SceneObject(Rocket,
                new Vector3((i % InARow - 0.5f * (InARow - 1)) * apart, floor, i < InARow ? -row : row), yaw: i * 77)
            {
                new MeshView { model = $"rocket_{i % 3 + 1}", isStatic = false },
            });
        return wagon;
    }

    /// <summary>Sets off the rockets. At the end the chest appears in the air and comes down to the place where it
    /// stands now.</summary>
    public static void GoOff(SceneObject wagon, SceneObject chest)
    {
        var creak = new AudioSource { clip = AudioClips.Find("door_open") };
        wagon.Add(new SceneObject("Creak") { creak });
        creak.Play();
        // Adding to the present angles keeps the yaw of 180 degrees on the second half, so the two
        // halves swing to opposite sides.
        foreach (var part in wagon.transform.Children.ToArray())
            if (part.sceneObject.name == Roof)
                part.TweenLocalRotate(part.LocalEulerAngles + new Vector3(125, 0, 0), SecondsToOpen)
                    .SetEase(Ease.OutBounce);
        StationLamps.PutOut();
        var rockets = Array.FindAll(wagon.transform.Children.ToArray(), static part => part.sceneObject.name == Rocket);
        for (int i = 0; i < rockets.Length; i++)
        {
            // The loop has one i for all its passes, and the calls run after it has ended, so each
            // needs its own copy.
            int number = i;
            Tweening.CallAfter(SecondsToOpen + i * SecondsBetweenRockets, () => Launch(rockets[number], wagon, number),
                target: wagon);
        }
        // The last rocket starts at 0.9 + 11 * 0.42 = 5.52 seconds. The chest appears at 6.27, as
        // that rocket bursts, and the lamps return at 8.67, as the chest lands.
        const float last = SecondsToOpen + (Rockets - 1) * SecondsBetweenRockets;
        Tweening.CallAfter(last + SecondsToRise, () => SailDown(chest), target: wagon).SkipIfUnseen();
        Tweening.CallAfter(last + SecondsToRise + SecondsToSail, static () => StationLamps.LightUp(), target: wagon);
    }

    static SceneObject HalfARoof(Vector3 at, float yaw) =>
        new(Roof, at, yaw) { new MeshView { model = "rocket_wagon_roof", isStatic = false } };

    /// <summary>Sends up one rocket. Each bursts in another corner of the sky, and the last and largest one over the
    /// middle.</summary>
    static void Launch(Transform rocket, SceneObject wagon, int number)
    {
        const float spreadMetres = 7;
        const float lowMetres = 5;
        const float highMetres = 7.5f;
        const float goldenAngle = 2.399963f;
        bool isLast = number == Rockets - 1;
        var (sin, cos) = MathF.SinCos(number * goldenAngle);
        // The root spreads the bursts evenly over a disc, where a plain fraction would crowd them
        // in the middle. Rocket 0 gets 7 * sqrt(0.5 / 12) = 1.4 metres, rocket 10 gets 6.5.
        float away = isLast ? 0 : spreadMetres * MathF.Sqrt((number + 0.5f) / Rockets);
        // The disc is stretched along x and flattened along z. The last rocket has an odd number,
        // 11, so it takes the greater height and bursts at (5, 7.5, 0) relative to the wagon.
        var burst =
            wagon.transform.Point(
                new Vector3(5 + 1.4f * away * cos, number % 2 == 0 ? lowMetres : highMetres, 0.5f * away * sin));
        var hiss = new AudioSource { spatialBlend = 0.3f };
        rocket.sceneObject.Add(hiss, new TrailRenderer
        {
            time = 0.5f, width = 0.5f, colours = new Gradient(Colour.Hex("#FFF3C4", 0.95f), Colour.Hex("#FF8A3D", 0)),
        });
        rocket.Rotation = Angles.Look(burst - rocket.Position) * Angles.FromEuler(90, 0, 0);
        hiss.PlayOneShot(AudioClips.FindAll("rocket_rises").PickOther());
        rocket.TweenMove(burst, SecondsToRise).SetEase(Ease.OutQuad).OnComplete(() =>
        {
            rocket.sceneObject.SetActive(false);
            Burst(burst, colours[number % colours.Length], colours[(number + 1) % colours.Length],
                isLast ? 2.4f : 1.5f);
        });
    }

    /// <summary>A ball of stars and a flash that lights the ground below.</summary>
    static void Burst(Vector3 at, Colour colour, Colour other, float size)
    {
        const float secondsToFade = 1.2f;
        const float secondsToVanish = 3;
        var boom = new AudioSource { spatialBlend = 0.3f };
        var flash = new SceneObject("Flash")
        {
            new LampGlow { core = 0.8f, radius = 3.4f, pool = 5, height = at.Y, colour = colour }
        };
        var burst = new SceneObject("Burst", at, scale: size)
        {
            boom, flash, new SceneObject("Ring") { Stars(40, outwards: 6, upwards: 0, colour) },
            new SceneObject("Upper Half") { Stars(26, outwards: 4, upwards: 4.4f, other) },
            new SceneObject("Lower Half") { Stars(26, outwards: 4, upwards: -3.4f, colour) },
        };
        // The burst has a world position, so it goes straight into the scene. As a child of the
        // wagon it would be shifted by the wagon's own place.
        SceneManager.Active.Add(burst);
        boom.PlayOneShot(AudioClips.FindAll("rocket_bursts").PickOther());
        flash.transform.TweenScale(0, secondsToFade).SetEase(Ease.InQuad);
        burst.Destroy(secondsToVanish);
    }

    static ParticleEffect Stars(int count, float outwards, float upwards, Colour colour) => new()
    {
        kind = new ParticleKind
        {
            Shape = SoftShape.Star, Burst = count, Life = 1.9f, Size = 0.62f, Growth = 0.3f, Radius = 0.3f,
            Outwards = outwards, Upwards = upwards, Gravity = 1.4f, Colours = [colour, colour, Colour.White],
        },
    };

    /// <summary>
    /// Takes the chest's position at the call as its landing place, so ground must be read before
    /// the chest is lifted. The parachute doubles as the key of the lock: the object added to
    /// LockExtraction is the one removed after landing.
    /// </summary>
    static void SailDown(SceneObject chest)
    {
        const float height = 8;
        const float swingDegrees = 7;
        const float secondsToFold = 0.4f;
        var ground = chest.transform.LocalPosition;
        var parachute = new SceneObject("Parachute") { new MeshView { model = "parachute", isStatic = false } };
        var body = chest.GetInChildren<ExtractableResource>(includeInactive: true)!;
        chest.Add(parachute);
        chest.SetActive(true);
        // In the air the chest can't be opened, and it pushes nobody into the ground.
        body.LockExtraction.Add(parachute);
        body.SetCollidersEnabled(false);
        chest.transform.LocalPosition = ground + new Vector3(1.5f, height, 0.5f);
        chest.transform.LocalEulerAngles = new Vector3(0, 0, -swingDegrees);
        // Swinging from -7 to 7 degrees and back to 0 takes two halves of 1.2 seconds, so the
        // chest is upright just as it lands.
        chest.transform.TweenLocalRotate(new Vector3(0, 0, swingDegrees), SecondsToSail / 2).SetEase(Ease.InOutSine)
            .OnComplete(() => chest.transform.TweenLocalRotate(Vector3.Zero, SecondsToSail / 2)
                .SetEase(Ease.InOutSine));
        chest.transform.TweenLocalMove(ground, SecondsToSail).SetEase(Ease.Linear).OnComplete(() =>
        {
            // The colliders and the lock wait for the callback, so the chest becomes solid only
            // when MakeWay has dealt with whoever stands there.
            MakeWay.For(chest.transform.Position, () =>
            {
                body.SetCollidersEnabled(true);
                body.LockExtraction.Remove(parachute);
            });
            parachute.transform.TweenScale(0, secondsToFold).SetEase(Ease.InBack).OnComplete(() => parachute.Destroy());
        }).SkipIfUnseen();
    }
}
