using System;
using Dunefall.Engine.Models;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Animation;

/// <summary>Gives each bone of a figure an object, on which things can hang, bump and fall. While the animator is on it
/// moves them; while it is off the figure follows them, however they got there.</summary>
[ExecutionOrder(ExecutionOrderAttribute.First)]
public sealed class FigureBones : Component
{
    readonly Animator animator;
    readonly SceneObject[] bones;
    readonly BonePose[] sampled;

    /// <summary>The object of that bone; throws when there is none.</summary>
    public SceneObject this[string bone] => bones[animator.Skeleton.Find(bone)];

    FigureBones(Animator animator)
    {
        this.animator = animator;
        var skeleton = animator.Skeleton;
        (bones, sampled) = (new SceneObject[skeleton.Count], new BonePose[skeleton.Count]);
        for (int i = 0; i < bones.Length; i++)
            bones[i] = new SceneObject(skeleton.Bones[i]);
        Place(skeleton.Rest);
    }

    /// <summary>To an object that has its animator already.</summary>
    public static FigureBones AddTo(SceneObject figure)
    {
        var all = new FigureBones(figure.Get<Animator>()!);
        var parents = all.animator.Skeleton.Parents;
        for (int i = 0; i < all.bones.Length; i++)
            (parents[i] < 0 ? figure : all.bones[parents[i]]).Add(all.bones[i]);
        figure.Add(all);
        return all;
    }

    /// <summary>Puts them as they are at the beginning of a clip.</summary>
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
            (bone.LocalPosition, bone.LocalRotation, bone.LocalScale) =
                (pose[i].Position, pose[i].Rotation, pose[i].Scale);
        }
    }
}
