using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Home;

/// <summary>The gate of the village. Both leaves stand open, except in the opening scene, which shuts them so that the
/// hero can kick them open.</summary>
public static class Gate
{
    const float HalfWidth = 2;
    const float Height = 2.8f;
    const float OpenDegrees = 104;
    const float SecondsToOpen = 0.9f;

    /// <summary>Movement of the leaves after the kick: they fly open, strike the wall and rattle.</summary>
    static readonly Curve kicked =
        Curve.Through((0, 0), (0.3f, 1.05f), (0.48f, 0.93f), (0.68f, 1.02f), (0.85f, 0.99f), (1, 1));

    public static SceneObject Standing(float x, float z)
    {
        SceneObject right = Leaf("Right Gate", 1);
        SceneObject left = Leaf("Left Gate", -1);
        var sound = new AudioSource { clip = AudioClips.Find("gate_open") };
        return new SceneObject("Start Gates", at: new Vector3(x, 0, z))
        {
            new StartGates
            {
                rightGate = right, leftGate = left, openValue = OpenDegrees,
                openSpeed = SecondsToOpen, openEase = kicked, openSound = sound
            },
            sound, right, left, OpenLeaf(1), OpenLeaf(-1),
            Prop.Round("gate_post", -HalfWidth - 0.4f, 0, 0.5f),
            Prop.Round("gate_post", HalfWidth + 0.4f, 0, 0.5f),
        };
    }

    /// <summary>Returns a leaf of the gate. It lies on its back, as <see cref="StartGates"/> needs it, so the model
    /// below it is turned upright again.</summary>
    static SceneObject Leaf(string name, int side)
    {
        var leaf = new SceneObject(name, at: new Vector3(side * HalfWidth, 0, 0))
        {
            new NavigationModifier { isIgnored = true },
            new SceneObject("View", layer: Layers.Wall)
            {
                new MeshView { model = "gate_leaf" },
                new BoxCollider
                {
                    size = new Vector3(HalfWidth, Height, 0.25f), center = new Vector3(HalfWidth / 2, Height / 2, 0)
                },
            },
        };
        leaf.transform.LocalEulerAngles = new Vector3(-90, side * OpenDegrees, 0);
        leaf.transform.Children[0].LocalRotation =
            Angles.FromEuler(90, 0, 0) * Angles.FromEuler(0, side > 0 ? 180 : 0, 0);
        return leaf;
    }

    /// <summary>Returns an obstacle where a leaf is when it stands open. Paths always lead around the open leaves, even
    /// while the gate is shut, because that lasts only a moment.</summary>
    static SceneObject OpenLeaf(int side) =>
        new("Open Leaf", at: new Vector3(side * HalfWidth, 0, 0), yaw: side > 0 ? OpenDegrees + 180 : -OpenDegrees)
    {
        new NavigationObstacle
        {
            size = new Vector3(HalfWidth, Height, 0.25f), center = new Vector3(HalfWidth / 2, Height / 2, 0)
        },
    };
}
