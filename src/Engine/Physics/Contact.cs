using Jitter2.Dynamics;

namespace Dunefall.Engine.Physics;

/// <summary>A place where another solid collider touches an object. The normal points
/// away from the other collider.</summary>
public readonly record struct Contact(Collider Other, Vector3 Point, Vector3 Normal)
{
    const uint ContactPoints = 15;

    /// <summary>Finds what has touched an object since the last step: any collider of its body or, without a body, its
    /// own collider. Each collider that touches it is listed once.</summary>
    public static void Find(SceneObject one, List<Contact> found)
    {
        found.Clear();
        var collider = one.Get<Rigidbody>() is null ? one.Get<Collider>() : null;
        if ((one.Get<Rigidbody>()?.Anchor ?? collider?.Anchor) is not { } anchor)
            return;
        foreach (var arbiter in anchor.Contacts)
        {
            ref var data = ref arbiter.Handle.Data;
            if ((data.UsageMask & ContactPoints) == 0 || collider is not null
                && FindOwner(anchor, data.Key) != collider)
                continue;
            bool isFirst = arbiter.Body1 == anchor;
            if (FindOwner(isFirst ? arbiter.Body2 : arbiter.Body1, data.Key) is not { } other
                || found.Exists(contact => contact.Other == other))
                continue;
            Vector3 normal = data.Contact0.Normal;
            Vector3 point = arbiter.Body1.Position + data.Contact0.RelativePosition1;
            found.Add(new Contact(other, point, isFirst ? -normal : normal));
        }
    }

    static Collider? FindOwner(RigidBody anchor, ArbiterKey key)
    {
        foreach (var shape in anchor.Shapes)
            if (shape.ShapeId == key.Key1 || shape.ShapeId == key.Key2)
                return ((IColliderShape)shape).Owner;
        return null;
    }
}
