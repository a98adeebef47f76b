using Dunefall.Engine.Models;

namespace Dunefall.Engine.Animation;

/// <summary>What a figure looks at and what its right hand reaches for, whatever its clips
/// do. All weights go from 0 to 1.</summary>
public sealed class FigureGoals
{
    /// <summary>Degrees by which a neck turns at most.</summary>
    const float MaxTurnDegrees = 75;

    /// <summary>Part of its length to which an arm can stretch, since an arm is never quite straight.</summary>
    const float MaxStretch = 0.999f;

    public float lookWeight;
    public float bodyWeight;
    public float headWeight;
    public Vector3 lookAt;

    public float handPositionWeight;
    public float handRotationWeight;

    /// <summary>Position in the world that the right hand reaches for. It is reset in each frame to
    /// where the clips have put the hand.</summary>
    public Vector3 handPosition;
    public Quaternion handRotation;

    readonly int spine;
    readonly int head;
    readonly int arm;
    readonly int forearm;
    readonly int hand;

    internal FigureGoals(Skeleton skeleton)
    {
        spine = skeleton.Find("spine");
        head = skeleton.Find("head");
        arm = skeleton.Find("arm_r");
        forearm = skeleton.Find("forearm_r");
        hand = skeleton.Find("hand_r");
    }

    internal void Clear() => lookWeight = bodyWeight = headWeight = handPositionWeight = handRotationWeight = 0;

    /// <summary>Starts with the position and rotation that the clips give to the hand.</summary>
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

    /// <summary>Turns a bone so that the face points more towards <see cref="lookAt"/>.</summary>
    void LookWith(Pose to, int bone, float weight, Transform figure)
    {
        if (weight <= 0)
            return;
        var offset = figure.InversePoint(lookAt) - to.Matrices[head].Translation;
        if (offset.LengthSquared() < 1e-6f)
            return;
        var turn = Angles.FromTo(Vector3.Transform(Vector3.UnitZ, Turn(to, head)), offset);
        turn = Angles.RotateTowards(Quaternion.Identity, turn, MaxTurnDegrees);
        SetTurn(to, bone, Quaternion.Slerp(Quaternion.Identity, turn, weight) * Turn(to, bone));
    }

    /// <summary>Bends the elbow, in the direction in which the clips bend it, until the hand reaches
    /// the goal or the arm is straight.</summary>
    void ReachFor(Pose to, Vector3 goal)
    {
        Vector3 shoulder = to.Matrices[arm].Translation;
        Vector3 elbow = to.Matrices[forearm].Translation;
        Vector3 wrist = to.Matrices[hand].Translation;
        float upper = Vector3.Distance(shoulder, elbow);
        float lower = Vector3.Distance(elbow, wrist);
        var direction = goal - shoulder;
        float distance =
            Math.Clamp(direction.Length(), MathF.Abs(upper - lower) + 0.001f, (upper + lower) * MaxStretch);
        if (direction.LengthSquared() < 1e-6f)
            return;
        direction = Vector3.Normalize(direction);
        var aside = elbow - shoulder - direction * Vector3.Dot(elbow - shoulder, direction);
        aside = aside.LengthSquared() > 1e-8f ? Vector3.Normalize(aside) : -Vector3.UnitY;
        float along = (upper * upper - lower * lower + distance * distance) / (2 * distance);
        var bent = shoulder + direction * along + aside * MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
        SetTurn(to, arm, Angles.FromTo(elbow - shoulder, bent - shoulder) * Turn(to, arm));
        var from = to.Matrices[hand].Translation - to.Matrices[forearm].Translation;
        SetTurn(to, forearm, Angles.FromTo(from, shoulder + direction * distance - bent) * Turn(to, forearm));
    }

    /// <summary>Returns a bone's rotation relative to the whole figure.</summary>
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
