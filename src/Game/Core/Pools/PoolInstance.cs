using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Core.Pools;

/// <summary>The copies of one template. Those that wait are the children of its object; those lent out belong to
/// whoever took them.</summary>
public sealed class PoolInstance : Component
{
    public required Template TemplateObject { get; init; }

    /// <summary>What the template's copies are taken as.</summary>
    public required string TypeName { get; init; }

    /// <summary>How many it has made so far.</summary>
    public int InstantiateCount { get; private set; }

    /// <summary>The one returned last, else a new one; still switched off.</summary>
    public SceneObject Get<T>(Vector3 position, Quaternion rotation, Transform? parent) where T : PoolObject, new()
    {
        var one = transform.Children is [.., var last] ? last.sceneObject : Make();
        one.transform.SetParent(parent);
        one.transform.Position = position;
        one.transform.Rotation = rotation;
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
        one.SetActive(false);
        InstantiateCount++;
        return one;
    }
}
