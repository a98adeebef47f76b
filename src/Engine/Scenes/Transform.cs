using System.Runtime.InteropServices;

namespace Dunefall.Engine.Scenes;

/// <summary>Position, rotation and scale of a scene object, and its place among parent and children.
/// +x is right, +y up, +z forward.</summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Vector3 worldPosition;
    Quaternion worldRotation = Quaternion.Identity;
    Vector3 worldScale = Vector3.One;
    bool isStale;

    /// <summary>Raised when the world pose changes for the first time since it was last read.</summary>
    internal event System.Action? BecameStale;

    /// <summary>Raised when the object gets another parent, or gains or loses a child.</summary>
    public event System.Action? FamilyChanged;

    public Transform? Parent { get; private set; }

    /// <summary>Children in order; new ones are added at the end. Copy the list before adding or
    /// removing children in a loop over it.</summary>
    public ReadOnlySpan<Transform> Children => CollectionsMarshal.AsSpan(children);

    /// <summary>Grows with every possible change of the world pose, so that others can
    /// tell whether to read it again.</summary>
    public int Version { get; private set; }

    public Vector3 LocalPosition { get => localPosition; set { localPosition = value; Touch(); } }
    public Quaternion LocalRotation { get => localRotation; set { localRotation = value; Touch(); } }
    public Vector3 LocalScale { get => localScale; set { localScale = value; Touch(); } }
    public Vector3 LocalEulerAngles
    {
        get => Angles.ToEuler(localRotation); set => LocalRotation = Angles.FromEuler(value);
    }

    public Vector3 Position
    {
        get { Refresh(); return worldPosition; }
        set => LocalPosition = Parent is null ? value : Parent.InversePoint(value);
    }

    public Quaternion Rotation
    {
        get { Refresh(); return worldRotation; }
        set => LocalRotation = Parent is null
            ? value
            : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 EulerAngles { get => Angles.ToEuler(Rotation); set => Rotation = Angles.FromEuler(value); }

    /// <summary>World scale: the product of the scales of this object and all its ancestors.</summary>
    public Vector3 Scale { get { Refresh(); return worldScale; } }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Matrix4x4 LocalToWorld =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);

    public Vector3 Point(Vector3 local) => Position + Vector3.Transform(local * worldScale, worldRotation);

    public Vector3 InversePoint(Vector3 world)
    {
        Refresh();
        var turned = Vector3.Transform(world - worldPosition, Quaternion.Inverse(worldRotation));
        return new Vector3(Divide(turned.X, worldScale.X), Divide(turned.Y, worldScale.Y),
            Divide(turned.Z, worldScale.Z));
    }

    public Vector3 Direction(Vector3 local) => Vector3.Transform(local, Rotation);
    public Vector3 InverseDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    public void LookAt(Vector3 point)
    {
        var direction = point - Position;
        if (direction.LengthSquared() > 1e-10f)
            Rotation = Angles.Look(direction);
    }

    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        if (Parent == parent && parent is not null)
            return;
        for (var one = parent; one is not null; one = one.Parent)
            if (one == this)
                throw new InvalidOperationException($"{this} can't go below itself");
        var position = Position;
        var rotation = Rotation;
        var scale = Scale;
        var old = Parent;
        var scene = sceneObject.Scene;
        if (Parent is null)
            scene?.Forget(sceneObject);
        else
            Parent.children.Remove(this);
        Parent = parent;
        parent?.children.Add(this);
        Touch();
        if (keepWorldPose)
        {
            Position = position;
            Rotation = rotation;
            if (parent is not null)
            {
                var above = parent.Scale;
                scale = new Vector3(Divide(scale.X, above.X), Divide(scale.Y, above.Y), Divide(scale.Z, above.Z));
            }
            LocalScale = scale;
        }
        OnReparented(keepWorldPose);
        if (parent is null)
            scene?.Remember(sceneObject);
        sceneObject.RefreshActivity();
        FamilyChanged?.Invoke();
        old?.FamilyChanged?.Invoke();
        parent?.FamilyChanged?.Invoke();
    }

    public int SiblingIndex
    {
        get => Parent is null ? sceneObject.Scene?.IndexOf(sceneObject) ?? 0 : Parent.children.IndexOf(this);
        set
        {
            if (Parent is null)
            {
                sceneObject.Scene?.Move(sceneObject, value);
                return;
            }
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
        }
    }

    public bool IsBelow(Transform other)
    {
        for (var one = this; one is not null; one = one.Parent)
            if (one == other)
                return true;
        return false;
    }

    internal void Detach()
    {
        var old = Parent;
        old?.children.Remove(this);
        Parent = null;
        old?.FamilyChanged?.Invoke();
    }

    internal void ForgetChildren() => children.Clear();

    protected virtual void OnReparented(bool keptWorldPose) { }

    /// <summary>Marks the world pose of this object and its children as changed, to be worked
    /// out again when it is next read.</summary>
    protected void Touch()
    {
        Version++;
        if (isStale)
            return;
        isStale = true;
        BecameStale?.Invoke();
        foreach (var child in children)
            child.Touch();
    }

    void Refresh()
    {
        if (!isStale)
            return;
        isStale = false;
        if (Parent is null)
        {
            worldPosition = localPosition;
            worldRotation = localRotation;
            worldScale = localScale;
            return;
        }
        worldPosition = Parent.Point(localPosition);
        worldRotation = Quaternion.Normalize(Parent.worldRotation * localRotation);
        worldScale = Parent.worldScale * localScale;
    }

    static float Divide(float value, float by) => by == 0 ? 0 : value / by;
}
