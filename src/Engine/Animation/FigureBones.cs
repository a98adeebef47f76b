using Dunefall.Engine.Models;

namespace Dunefall.Engine.Animation;

/// <summary>Gives each bone of a figure a scene object, so that things can hang from bones, and bones can
/// collide and fall. While the animator is on, it moves these objects. While it is off, the figure
/// follows them, whatever moves them.</summary>
[ExecutionOrder(ExecutionOrderAttribute.First)]
public sealed class FigureBones : Component
{
    readonly Animator animator;
    readonly SceneObject[] bones;
    readonly BonePose[] sampled;

    /// <summary>Returns the object of the bone with this name, and throws if there is none.</summary>
    public SceneObject this[string bone] => bones[animator.Skeleton.Find(bone)];

    FigureBones(Animator animator)
    {
        this.animator = animator;
        var skeleton = animator.Skeleton;
        bones = new SceneObject[skeleton.Count];
        sampled = new BonePose[skeleton.Count];
        for (int i = 0; i < bones.Length; i++)
            bones[i] = new SceneObject(skeleton.Bones[i]);
        Place(skeleton.Rest);
    }

    /// <summary>Adds an object for each bone to a figure that already has its animator.</summary>
    public static FigureBones AddTo(SceneObject figure)
    {
        var all = new FigureBones(figure.Get<Animator>()!);
        var parents = all.animator.Skeleton.Parents;
        for (int i = 0; i < all.bones.Length; i++)
            (parents[i] < 0 ? figure : all.bones[parents[i]]).Add(all.bones[i]);
        figure.Add(all);
        return all;
    }

    /// <summary>Moves all bones to where they are at the beginning of a clip.</summary>
    public void Sample(AnimationClip clip)
    {
        clip.Sample(0, sampled);
        Place(sampled);
    }

    protected override void LateUpdate()
    {
        if (animator.IsActiveAndEnabled)
        {
            Place(animator.Pose.Bones);
            return;
        }
        var pose = animator.Pose;
        for (int i = 0; i < bones.Length; i++)
        {
            var bone = bones[i].transform;
            pose.Bones[i] = new BonePose(bone.LocalPosition, bone.LocalRotation, bone.LocalScale);
        }
        pose.PlaceBones();
    }

    void Place(ReadOnlySpan<BonePose> pose)
    {
        for (int i = 0; i < bones.Length; i++)
        {
            var bone = bones[i].transform;
            bone.LocalPosition = pose[i].Position;
            bone.LocalRotation = pose[i].Rotation;
            bone.LocalScale = pose[i].Scale;
        }
    }
}
