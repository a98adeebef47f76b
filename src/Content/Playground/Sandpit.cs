using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Dunefall.Content.Interface;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Models;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface.Tutorials;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Motion.Dents;
using Dunefall.Game.Player.Movement;

namespace Dunefall.Content.Playground;

/// <summary>Soft sand to press dents into with a finger.</summary>
static class Sandpit
{
    const float Width = 6;
    const float Depth = 4.5f;
    const float Height = 0.3f;
    const float Step = 0.125f;
    const string Surface = "soft sand";

    static readonly Vector3[] wave = [new(-2, Height, 0.6f), new(-1, Height, -0.8f), new(0, Height, 0.6f),
        new(1, Height, -0.8f), new(2, Height, 0.6f)];

    public static SceneObject Compose(float x, float z)
    {
        Model.FindOrMake(Surface, static () => Plane(Width, Depth, Step));
        var sand = new MeshView { model = Surface, isStatic = false };
        var bounds =
            new BoxCollider { size = new Vector3(Width, Height, Depth), center = new Vector3(0, -Height / 2, 0) };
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
            // Higher than it looks, so that nobody climbs in.
            new BoxCollider { size = new Vector3(Width + 0.5f, 2, Depth + 0.5f), center = new Vector3(0, 1, 0) },
            fingers, source, Lesson(fingers),
            new SceneObject("Sand", at: new Vector3(0, Height, 0), layer: Layers.Sand)
            {
                sand, bounds, down,
                new PlaneDeformer { meshFilter = sand, planeBounds = bounds, deformAnchor = down.transform },
                new StaysWhileTouched(),
            },
            new SceneObject("Footprint", at: new Vector3(1.6f, Height, 0.8f)) { new DeformZone { deformRadius = 0.6f, deformStrenght = 0.12f } },
            new SceneObject("Footprint", at: new Vector3(-1.5f, Height, -0.7f)) { new DeformZone { deformRadius = 0.45f, deformStrenght = 0.1f } },
        };
    }

    /// <summary>Shows whoever comes near how to draw, until he has done it; and where he draws.</summary>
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
        var place = HeroZone.Compose("Lesson", default, Width + 5, Depth + 5, Begin, () => screen.SetActive(false));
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
            finger.ShowFingerPath(Array.ConvertAll(wave, point => fingers.transform.Point(point)), onUpdate: () =>
            {
                // The way lies elsewhere on the screen as soon as the hero walks on.
                if (Vector3.Distance(eye, Camera.Main!.transform.Position) > 0.1f)
                    Show();
            });
        }
    }

    /// <summary>Level, with many corners.</summary>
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

    /// <summary>Heaps in a ring of radius 1. It is laid down looking into the ground, so that up is −z here.</summary>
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
