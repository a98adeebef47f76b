using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Pools;

namespace Dunefall.Game.Spare.Core.Pools;

/// <summary>Keeps objects that were created beforehand, so that many can appear at once without a hitch. Most features
/// use <see cref="PoolService"/> instead, which creates its pools by itself.</summary>
[ExecutionOrder(Turn.Pools)]
public sealed class PoolManager : Component
{
    public sealed class PoolsSettings
    {
        public required Template PoolTemplate;

        /// <summary>Number of objects created at the start: the first <see cref="instantlyFilledCount"/> of them at
        /// once, the others in batches.</summary>
        public int poolSize;
        public int instantlyFilledCount;

        /// <summary>Seconds between two batches of <see cref="fillCountToDelay"/> objects.</summary>
        public float fillDelay;
        public int fillCountToDelay;

        /// <summary>Creates <see cref="autoResizeCount"/> more objects when the pool is empty.</summary>
        public bool autoResize = true;
        public int autoResizeCount = 10;

        /// <summary>The objects that are waiting, the oldest first.</summary>
        public readonly List<SceneObject> poolInstances = [];
    }

    static PoolManager() => ProcessState.OnReset(() => instance = null);

    /// <summary>The newest manager, which belongs to the current scene.</summary>
    public static PoolManager? instance { get; private set; }

    public ListBackedDictionary<string, PoolsSettings> pools = [];

    protected override void OnCreate()
    {
        instance = this;
        foreach (var (key, pool) in pools)
        {
            AddToPool(key, pool.instantlyFilledCount, useDelay: false);
            AddToPool(key, pool.poolSize - pool.instantlyFilledCount, useDelay: true);
        }
    }

    /// <summary>Creates a pool and its objects, unless there is a pool with this key already.</summary>
    public void CreatePool(Template template, string poolKey, int count, int autoResizeCount, float fillDelay = 0,
        int fillCountToDelay = 0)
    {
        if (pools.TryAdd(poolKey, new PoolsSettings
        {
            PoolTemplate = template, poolSize = count, instantlyFilledCount = count, fillDelay = fillDelay,
            fillCountToDelay = fillCountToDelay, autoResize = autoResizeCount > 0, autoResizeCount = autoResizeCount,
        }))
            AddToPool(poolKey, count, useDelay: false);
    }

    public void AddToPool(string poolKey, int count, bool useDelay)
    {
        if (pools.TryGetValue(poolKey, out var pool))
            StartRoutine(Fill(pool, count, useDelay));
    }

    public SceneObject? CreateFast(string poolKey, Vector3 position, Quaternion rotation, bool disabled = false)
    {
        if (Take(poolKey) is not { } one)
            return null;
        one.transform.SetParent(null);
        one.transform.Position = position;
        one.transform.Rotation = rotation;
        return Activate(one, disabled);
    }

    /// <summary>Takes an object from the pool and puts it below <paramref name="parent"/>. The object keeps its
    /// position in the world. Returns null if the pool is empty.</summary>
    public SceneObject? CreateFast(string poolKey, Transform parent, bool disabled = false)
    {
        if (Take(poolKey) is not { } one)
            return null;
        one.transform.SetParent(parent);
        return Activate(one, disabled);
    }

    /// <summary>Takes an object from the pool and leaves it below the manager. Returns null if the pool is
    /// empty.</summary>
    public SceneObject? CreateFast(string poolKey, bool disabled = false) =>
        Take(poolKey) is { } one ? Activate(one, disabled) : null;

    public void DisableFast(string poolKey, SceneObject instance, bool setParent = true)
    {
        if (IsDestroyed)
            return;
        instance.SetActive(false);
        if (setParent)
            instance.transform.SetParent(transform);
        if (pools.TryGetValue(poolKey, out var pool))
            pool.poolInstances.Add(instance);
    }

    static SceneObject Activate(SceneObject one, bool disabled)
    {
        if (!disabled)
            one.SetActive(true);
        return one;
    }

    SceneObject? Take(string poolKey)
    {
        if (!pools.TryGetValue(poolKey, out var pool))
            return null;
        if (pool.poolInstances.Count == 0)
        {
            if (!pool.autoResize)
            {
                Log.Warning(
                    "Pool is empty. Enable Auto resize to auto fill pool. "
                    + $"Until then, no more copies of \"{poolKey}\" appear.", this);
                return null;
            }
            Log.Warning(
                $"{poolKey} reached max, auto resize is running. All copies are in use, so more are made.", this);
            AddToPool(poolKey, pool.autoResizeCount, useDelay: true);
        }
        if (pool.poolInstances.Count == 0)
            return null;
        var oldest = pool.poolInstances[0];
        pool.poolInstances.RemoveAt(0);
        return oldest;
    }

    IEnumerator<Wait> Fill(PoolsSettings pool, int count, bool useDelay)
    {
        int batch = 0;
        for (int i = 0; i < count; i++)
        {
            batch++;
            var one = pool.PoolTemplate.Compose();
            one.SetActive(false);
            sceneObject.Add(one);
            pool.poolInstances.Add(one);
            if (!useDelay || pool.fillDelay <= 0 || batch < pool.fillCountToDelay)
                continue;
            batch = 0;
            yield return Wait.Seconds(pool.fillDelay);
        }
    }
}
