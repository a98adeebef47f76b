using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Core.Pools;

/// <summary>Keeps copies of one template. The copies that are waiting are children of this object; those in use have
/// other parents.</summary>
public sealed class PoolInstance : Component
{
    /// <summary>Rotation of a copy as the template makes it.</summary>
    Quaternion ownRotation;

    public required Template TemplateObject { get; init; }

    /// <summary>Name of the class through which the copies are used.</summary>
    public required string TypeName { get; init; }

    /// <summary>Number of copies created so far.</summary>
    public int InstantiateCount { get; private set; }

    /// <summary>Returns the copy that came back last, or a new one if none is waiting. It is still switched
    /// off.</summary>
    public SceneObject Get<T>(Vector3 position, Quaternion? rotation, Transform? parent) where T : PoolObject, new()
    {
        var one = transform.Children is [.., var last] ? last.sceneObject : Make();
        one.transform.SetParent(parent);
        one.transform.Position = position;
        one.transform.Rotation = rotation ?? ownRotation;
        var pooled = one.EnsureComponent<T>();
        pooled.PoolInstance = this;
        pooled.OnGetFromPool();
        return one;
    }

    public void Recycle(SceneObject instance)
    {
        instance.SetActive(false);
        instance.transform.SetParent(transform);
    }

    SceneObject Make()
    {
        var one = TemplateObject.Spawn(transform);
        ownRotation = one.transform.LocalRotation;
        one.SetActive(false);
        InstantiateCount++;
        return one;
    }
}
