using System.Linq;
using Dunefall.Content.Interface;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Models;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Spare.Interface.Tutorials;
using Dunefall.Game.Spare.Interface.Widgets;
using Dunefall.Game.Spare.Motion.Dents;
using Dunefall.Game.Spare.Player.Movement;

namespace Dunefall.Content.Playground;

/// <summary>A box of soft sand in which the player can draw with a finger.</summary>
static class Sandpit
{
    const float WidthMetres = 6;
    const float DepthMetres = 4.5f;
    const float HeightMetres = 0.3f;
    const float GridMetres = 0.125f;
    const string Surface = "soft sand";

    static readonly Vector3[] lessonPath =
        [new(-2, HeightMetres, 0.6f), new(-1, HeightMetres, -0.8f), new(0, HeightMetres, 0.6f),
        new(1, HeightMetres, -0.8f), new(2, HeightMetres, 0.6f)];

    public static SceneObject Compose(float x, float z)
    {
        Model.FindOrMake(Surface, static () => Plane(WidthMetres, DepthMetres, GridMetres));
        var sand = new MeshView { model = Surface, isStatic = false };
        var bounds =
            new BoxCollider
            {
                size = new Vector3(WidthMetres, HeightMetres, DepthMetres),
                center = new Vector3(0, -HeightMetres / 2, 0)
            };
        var down = new SceneObject("Down");
        down.transform.LocalEulerAngles = new Vector3(90, 0, 0);
        var source = new AudioSource { volume = 0.5f };
        var sounds = AudioClips.FindAll("hit_sand");
        var fingers = new DeformManager { deformRadius = 0.45f, deformStrenght = 0.02f };
        fingers.onDeform += () =>
        {
            if (!source.isPlaying)
                source.PlayOneShot(sounds[GameRandom.Range(0, sounds.Length)]);
        };
        return new SceneObject("Sandpit", at: new Vector3(x, 0, z), layer: Layers.Wall)
        {
            new MeshView { model = "sandpit" },
            // The collider is higher than the box, so that the hero can't climb in.
            new BoxCollider
            {
                size = new Vector3(WidthMetres + 0.5f, 2, DepthMetres + 0.5f), center = new Vector3(0, 1, 0)
            },
            fingers, source, Lesson(fingers),
            new SceneObject("Sand", at: new Vector3(0, HeightMetres, 0), layer: Layers.Sand)
            {
                sand, bounds, down,
                new PlaneDeformer { meshFilter = sand, planeBounds = bounds, deformAnchor = down.transform },
                new StaysWhileTouched(),
            },
            Footprint(1.6f, 0.8f, radius: 0.6f, strength: 0.12f),
            Footprint(-1.5f, -0.7f, radius: 0.45f, strength: 0.1f),
        };
    }

    static SceneObject Footprint(float x, float z, float radius, float strength) =>
        new("Footprint", at: new Vector3(x, HeightMetres, z))
        {
            new DeformZone { deformRadius = radius, deformStrenght = strength }
        };

    /// <summary>Makes a hand that shows how to draw until the player has done so, and a mark under his
    /// finger.</summary>
    static SceneObject Lesson(DeformManager fingers)
    {
        SceneObject hand = Lessons.Hand(default);
        SceneObject tip = Shapes.Disc("Tip", Anchor.Centre, default, 30, Palette.Coral.WithAlpha(0.45f));
        var finger = new FingerPathTutor { pathCursor = (RectTransform)hand.transform };
        SceneObject lesson =
            Ui.Object("Finger", Anchor.Fill, default, default, new CanvasGroup { blocksTouches = false }, finger, hand);
        SceneObject cursor =
            Ui.Object("Cursor", Anchor.Fill, default, default, new CanvasGroup { blocksTouches = false, alpha = 0 },
                new UICursor { cursor = (RectTransform)tip.transform }, tip);
        lesson.SetActive(false);
        var screen = Ui.OnScreen("Sandpit", cursor, lesson);
        screen.SetActive(false);
        bool isLearned = false;
        fingers.onDeform += () =>
        {
            isLearned = true;
            lesson.SetActive(false);
        };
        var place =
            HeroZone.Compose("Lesson", default, WidthMetres + 5, DepthMetres + 5, Begin, () => screen.SetActive(false));
        place.Add(screen);
        return place;

        void Begin()
        {
            screen.SetActive(true);
            if (!isLearned)
                Show();
        }

        void Show()
        {
            var eye = Camera.Main!.transform.Position;
            finger.ShowFingerPath(Array.ConvertAll(lessonPath, point => fingers.transform.Point(point)), onUpdate: () =>
            {
                // When the hero walks on, the path lies elsewhere on the screen and has to be shown anew.
                if (Vector3.Distance(eye, Camera.Main!.transform.Position) > 0.1f)
                    Show();
            });
        }
    }

    /// <summary>Makes a flat mesh with many vertices, which can be pressed down one by one.</summary>
    static Mesh Plane(float width, float depth, float step)
    {
        int columns = (int)(width / step);
        int rows = (int)(depth / step);
        var positions = new Vector3[(columns + 1) * (rows + 1)];
        var triangles = new List<int>();
        for (int row = 0; row <= rows; row++)
            for (int column = 0; column <= columns; column++)
            {
                int corner = row * (columns + 1) + column;
                positions[corner] = new Vector3(column * step - width / 2, 0, row * step - depth / 2);
                if (row < rows && column < columns)
                    triangles.AddRange([corner, corner + columns + 1, corner + 1, corner + 1, corner + columns + 1,
                        corner + columns + 2]);
            }
        return new Mesh
        {
            name = Surface, positions = positions, triangles = [.. triangles],
            normals = Mesh.SmoothNormals(positions, [.. triangles]),
            colours = [.. positions.Select(static _ => Colour.Hex("#FBC67D").ToVector())],
        };
    }

    /// <summary>Makes the small heaps around a dent, in a ring of radius 1. The ring is laid down facing the ground, so
    /// up is −z here.</summary>
    public static SceneObject Rim()
    {
        const int heaps = 11;
        var bounds = new SphereCollider { radius = 0.85f, isTrigger = true };
        var segments = new List<Transform>();
        var filler = new DeformFiller { fillerBounds = bounds, fillerSegments = segments };
        var rim = new SceneObject(tag: PlaneDeformer.FillerTriggerTag, layer: Layers.Trigger) { filler, bounds };
        for (int i = 0; i < heaps; i++)
        {
            float turn = MathF.Tau * i / heaps;
            var heap = new SceneObject("Heap", at: new Vector3(MathF.Cos(turn), MathF.Sin(turn), -0.3f), scale: 0.62f,
                tag: PlaneDeformer.FillerTag,
                layer: Layers.Trigger)
            {
                new MeshView { model = "sand_clod", isStatic = false, castsShadow = false },
                new SphereCollider { radius = 0.3f, isTrigger = true },
            };
            heap.transform.LocalRotation =
                Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn + MathF.PI / 2) * Angles.FromEuler(-90, 0, 0);
            rim.Add(heap);
            segments.Add(heap.transform);
        }
        return rim;
    }
}
