using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Models;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Animation;

/// <summary>What a figure looks at and reaches for with its right hand, over whatever its clips do. Weights go from 0
/// to 1.</summary>
public sealed class FigureGoals
{
    /// <summary>Nobody turns his neck further, in degrees.</summary>
    const float FarthestTurn = 75;

    /// <summary>An arm never quite straightens.</summary>
    const float Reach = 0.999f;

    public float lookWeight;
    public float bodyWeight;
    public float headWeight;
    public Vector3 lookAt;

    public float handPositionWeight;
    public float handRotationWeight;

    /// <summary>In the world, as is the rotation. Before each pass it is where the clips have put the hand.</summary>
    public Vector3 handPosition;
    public Quaternion handRotation;

    readonly int spine;
    readonly int head;
    readonly int arm;
    readonly int forearm;
    readonly int hand;

    internal FigureGoals(Skeleton skeleton)
    {
        (spine, head) = (skeleton.Find("spine"), skeleton.Find("head"));
        (arm, forearm, hand) = (skeleton.Find("arm_r"), skeleton.Find("forearm_r"), skeleton.Find("hand_r"));
    }

    internal void Clear() => lookWeight = bodyWeight = headWeight = handPositionWeight = handRotationWeight = 0;

    /// <summary>How the clips hold the hand.</summary>
    internal void BeginWith(Pose clips, Transform figure)
    {
        if (hand < 0)
            return;
        handPosition = Vector3.Transform(clips.Matrices[hand].Translation, figure.LocalToWorld);
        handRotation = figure.Rotation * Turn(clips, hand);
    }

    internal void Apply(Pose to, Transform figure)
    {
        if (lookWeight > 0 && head >= 0 && spine >= 0)
        {
            LookWith(to, spine, lookWeight * bodyWeight, figure);
            LookWith(to, head, lookWeight * headWeight, figure);
        }
        if (hand < 0 || forearm < 0 || arm < 0)
            return;
        if (handPositionWeight > 0)
            ReachFor(to,
                Vector3.Lerp(to.Matrices[hand].Translation, figure.InversePoint(handPosition), handPositionWeight));
        if (handRotationWeight > 0)
        {
            var goal = Quaternion.Inverse(figure.Rotation) * handRotation;
            SetTurn(to, hand, Quaternion.Slerp(Turn(to, hand), goal, handRotationWeight));
        }
    }

    /// <summary>Turns the bone so that the face comes to look at the goal.</summary>
    void LookWith(Pose to, int bone, float weight, Transform figure)
    {
        if (weight <= 0)
            return;
        var way = figure.InversePoint(lookAt) - to.Matrices[head].Translation;
        if (way.LengthSquared() < 1e-6f)
            return;
        var turn = Angles.FromTo(Vector3.Transform(Vector3.UnitZ, Turn(to, head)), way);
        turn = Angles.RotateTowards(Quaternion.Identity, turn, FarthestTurn);
        SetTurn(to, bone, Quaternion.Slerp(Quaternion.Identity, turn, weight) * Turn(to, bone));
    }

    /// <summary>Bends the elbow to the side to which the clips bend it, until the hand is there or the arm is
    /// straight.</summary>
    void ReachFor(Pose to, Vector3 goal)
    {
        Vector3 shoulder = to.Matrices[arm].Translation;
        Vector3 elbow = to.Matrices[forearm].Translation;
        Vector3 wrist = to.Matrices[hand].Translation;
        float upper = Vector3.Distance(shoulder, elbow);
        float lower = Vector3.Distance(elbow, wrist);
        var way = goal - shoulder;
        float distance = Math.Clamp(way.Length(), MathF.Abs(upper - lower) + 0.001f, (upper + lower) * Reach);
        if (way.LengthSquared() < 1e-6f)
            return;
        way = Vector3.Normalize(way);
        var aside = elbow - shoulder - way * Vector3.Dot(elbow - shoulder, way);
        aside = aside.LengthSquared() > 1e-8f ? Vector3.Normalize(aside) : -Vector3.UnitY;
        float along = (upper * upper - lower * lower + distance * distance) / (2 * distance);
        var bent = shoulder + way * along + aside * MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
        SetTurn(to, arm, Angles.FromTo(elbow - shoulder, bent - shoulder) * Turn(to, arm));
        var from = to.Matrices[hand].Translation - to.Matrices[forearm].Translation;
        SetTurn(to, forearm, Angles.FromTo(from, shoulder + way * distance - bent) * Turn(to, forearm));
    }

    /// <summary>The bone's rotation in the axes of the whole figure.</summary>
    static Quaternion Turn(Pose of, int bone)
    {
        var turn = Quaternion.Identity;
        for (; bone >= 0; bone = of.Skeleton.Parents[bone])
            turn = of.Bones[bone].Rotation * turn;
        return turn;
    }

    static void SetTurn(Pose of, int bone, Quaternion turn)
    {
        int parent = of.Skeleton.Parents[bone];
        of.Bones[bone].Rotation =
            Quaternion.Normalize(Quaternion.Inverse(parent < 0 ? Quaternion.Identity : Turn(of, parent)) * turn);
        of.PlaceBones();
    }
}
