namespace Dunefall.Game.Core.Pools;

/// <summary>Lends copies of templates that come and go often, such as pickups and dust. Each copy starts switched off:
/// <c>var dust = PoolService.Instantiate(template, place, rotation: null); dust.SetActive(true);</c>
/// Without a rotation, a copy has that of its template.</summary>
public static class PoolService
{
    public static SceneObject Instantiate(Template template, Vector3 position, Quaternion? rotation,
        Transform? parent = null) =>
        Instantiate<PoolObject>(template, position, rotation, typeof(SceneObject), parent);

    public static T Instantiate<T>(Template template, Vector3 position, Quaternion? rotation, Transform? parent = null)
        where T : PoolObject, new() =>
        Instantiate<T>(template, position, rotation, typeof(T), parent).Get<T>()!;

    /// <summary>Takes a copy from the pool that this template has for the class
    /// <paramref name="overriddenType"/>.</summary>
    public static SceneObject Instantiate<T>(Template template, Vector3 position, Quaternion? rotation,
        Type overriddenType, Transform? parent = null)
        where T : PoolObject, new() =>
        PoolContainer.instance.GetPool(template, overriddenType).Get<T>(position, rotation, parent);

    /// <summary>Returns the object to its pool, or destroys it if it has none.</summary>
    public static void Destroy(SceneObject? obj, float delay = 0)
    {
        if (obj == null)
            return;
        if (obj!.Get<PoolObject>() is { } pooled)
            pooled.Recycle(delay);
        else
            obj.Destroy(delay);
    }
}
