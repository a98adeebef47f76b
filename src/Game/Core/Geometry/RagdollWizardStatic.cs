using Dunefall.Engine.Physics;

namespace Dunefall.Game.Core.Geometry;

/// <summary>Turns the bones of a figure into limbs with joints, so that the figure can fall.</summary>
public static class RagdollWizardStatic
{
    /// <summary>Gives each part a body. Joints connect every part except the hip to the next body above it.</summary>
    public static List<Rigidbody> CreateRagdoll(Transform[] parts, Transform hip)
    {
        var bodies = new List<Rigidbody>();
        foreach (var part in parts)
        {
            var body = new Rigidbody { useGravity = true };
            part.sceneObject.Add(body);
            bodies.Add(body);
        }
        foreach (var part in parts)
            if (part != hip)
                part.sceneObject.Add(new CharacterJoint());
        ConnectJoints(hip);
        return bodies;
    }

    /// <summary>Switches a limb on or off. While it is off, nothing collides with it and its joint doesn't hold
    /// it.</summary>
    public static void Enable(Rigidbody limb, bool isEnabled)
    {
        foreach (var part in limb.sceneObject.Components)
            if (part is Rigidbody or Collider or CharacterJoint)
                part.Enabled = isEnabled;
    }

    public static void ConnectJoints(Transform targetBonesRoot)
    {
        foreach (var bone in AllBelow(targetBonesRoot))
            if (bone.Get<CharacterJoint>() is { } joint)
                joint.connectedBody = bone.Parent?.GetInParents<Rigidbody>(includeInactive: true);
    }

    /// <summary>Copies colliders, bodies and joints to a figure with the same tree of bones.</summary>
    public static void CopyRagdoll(Transform originalHips, Transform targetHips)
    {
        CopyRagdollColliders(originalHips, targetHips);
        ForEachPair(originalHips, targetHips, static (from, to) =>
        {
            if (from.Get<Rigidbody>() is { } body)
                to.Add(new Rigidbody
                {
                    mass = body.mass, useGravity = body.useGravity,
                    isKinematic = body.isKinematic, centerOfMass = body.centerOfMass
                });
            if (from.Get<CharacterJoint>() is { } joint)
                to.Add(new CharacterJoint { swing = joint.swing, twist = joint.twist });
        });
        ConnectJoints(targetHips);
    }

    public static void CopyRagdollColliders(Transform originalHips, Transform targetHips) =>
        ForEachPair(originalHips, targetHips, static (from, to) =>
    {
        Collider? copy = from.Get<Collider>() switch
        {
            BoxCollider box => new BoxCollider { size = box.size },
            CapsuleCollider capsule => new CapsuleCollider { radius = capsule.radius, height = capsule.height },
            SphereCollider sphere => new SphereCollider { radius = sphere.radius },
            _ => null,
        };
        if (copy is null)
            return;
        var original = from.Get<Collider>()!;
        (copy.center, copy.isTrigger, copy.material) = (original.center, original.isTrigger, original.material);
        to.Add(copy);
    });

    public static void RemoveRagdoll(Transform targetBonesRoot, bool includeColliders, string[]? excludeNames = null)
    {
        foreach (var bone in AllBelow(targetBonesRoot))
        {
            if (excludeNames is not null && Array.IndexOf(excludeNames, bone.sceneObject.name) >= 0)
                continue;
            bone.Get<CharacterJoint>()?.Destroy();
            bone.Get<Rigidbody>()?.Destroy();
            if (includeColliders)
                bone.Get<Collider>()?.Destroy();
        }
    }

    static void ForEachPair(Transform original, Transform target, Action<SceneObject, SceneObject> copy)
    {
        var from = AllBelow(original);
        var to = AllBelow(target);
        for (int i = 0; i < from.Count; i++)
            copy(from[i].sceneObject, to[i].sceneObject);
    }

    static List<Transform> AllBelow(Transform root) => root.GetAllInChildren<Transform>(includeInactive: true);
}
