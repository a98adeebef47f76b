using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player;

namespace Dunefall.Content.Journeys.Station;

/// <summary>A wagon that opens like a music box: its roof lifts, its side comes down as a ramp, and inside a table is
/// laid for two.</summary>
static class DiningWagon
{
    const string Roof = "Roof";
    const string Side = "Side";
    const float FloorMetres = 0.98f;
    const float HalfWidthMetres = 0.95f;
    const float HalfLengthMetres = 2.7f;
    const float AsideMetres = 3.6f;

    /// <summary>Makes the closed wagon. The guest who dines in it appears when it opens.</summary>
    public static SceneObject Standing(float x, float z, SceneObject guest)
    {
        Vector3 box = new(5.2f, 3, 2.1f);
        var wagon = new SceneObject("Dining Wagon", new Vector3(x, StationThings.OnRails, z), layer: Layers.Wall)
        {
            new MeshView { model = "dining_wagon" },
            new BoxCollider { size = box, center = new Vector3(0, box.Y / 2, 0) },
            new SceneObject(Roof, new Vector3(0, 2.8f, HalfWidthMetres))
            {
                new MeshView { model = "dining_wagon_roof", isStatic = false }
            },
            new SceneObject(Side, new Vector3(0, FloorMetres, -HalfWidthMetres))
            {
                new MeshView { model = "dining_wagon_side", isStatic = false }
            },
            new SceneObject(StationThings.Light, active: false) { Lamp(-1.5f), Lamp(1.5f) },
        };
        guest.SetActive(false);
        wagon.Add(guest);
        return wagon;
    }

    /// <summary>Opens the wagon. A chest slides down to the place where the real one appears, and then the guest jumps
    /// out and follows the hero.</summary>
    public static void Open(SceneObject wagon, SceneObject chest, Following guest)
    {
        const float secondsToOpen = 1.2f;
        const float secondsToSlide = 0.8f;
        const float secondsToLeave = 0.7f;
        const float hopMetres = 0.9f;
        Vector3 lowered = new(0, 1, -1.85f);
        // The guest dines and gets out at the end where the hero isn't.
        float end = MakeWay.HeroEastOf(wagon) < 0 ? 1 : -1;
        Vector3 below = new(2.6f * end, 0.1f, -3.4f);
        var slide = new AudioSource { clip = AudioClips.Find("chest_slides") };
        var sliding = new SceneObject("Sliding Chest", new Vector3(0, FloorMetres, 0), active: false)
        {
            new MeshView { model = "chest_gold_body", isStatic = false },
            new SceneObject("Lid", new Vector3(0, 0.49f, 0.36f))
            {
                new MeshView { model = "chest_gold_lid", isStatic = false }
            },
            slide,
        };
        var creak = new AudioSource { clip = AudioClips.Find("door_open") };
        wagon.Add(sliding, new SceneObject("Creak") { creak });
        creak.Play();
        // If the hero stands before the wagon, where the side comes down, he jumps aside.
        MakeWay.Between(wagon, new(-HalfLengthMetres, -2 * HalfLengthMetres), new(HalfLengthMetres, 0),
            static at => new Vector3(at.X < 0 ? -AsideMetres : AsideMetres, 0, -HalfLengthMetres));
        wagon.Add(Prop.Late(new SceneObject("Lowered Side", lowered, layer: Layers.Wall)
        {
            new BoxCollider { size = new Vector3(4.8f, 2, 1.6f) }
        }));
        guest.transform.LocalPosition = new Vector3(1.5f * end, FloorMetres, -0.2f);
        guest.sceneObject.SetActive(true);
        foreach (var part in wagon.transform.Children.ToArray())
            if (part.sceneObject.name is Roof or Side)
                part.TweenLocalRotate(new Vector3(part.sceneObject.name == Roof ? 105 : -118, 0, 0), secondsToOpen)
                    .SetEase(Ease.OutBounce);
            else if (part.sceneObject.name == StationThings.Light)
                Tweening.CallAfter(secondsToOpen / 2, () => part.sceneObject.SetActive(true), target: wagon);
        Tweening.CallAfter(2 * secondsToOpen, () =>
        {
            sliding.SetActive(true);
            slide.Play();
            var goal = wagon.transform.InversePoint(chest.transform.Position);
            sliding.transform.TweenLocalMove(goal, secondsToSlide).SetEase(Ease.InQuad).OnComplete(() =>
            {
                MakeWay.For(chest.transform.Position, () =>
                {
                    sliding.SetActive(false);
                    chest.SetActive(true);
                });
                guest.transform.TweenJump(wagon.transform.Point(below), hopMetres, 1, secondsToLeave)
                    .OnComplete(() => guest.Accompany(DiNodeExternal.Get<PlayerRoot>()!.transform));
            }).SkipIfUnseen();
        }, target: wagon).SkipIfUnseen();
    }

    static SceneObject Lamp(float x) => new("Lamp", new Vector3(x, 2.5f, 0))
    {
        new LampGlow { core = 0.3f, radius = 1.6f, pool = 1.5f, height = 1.4f }
    };
}
