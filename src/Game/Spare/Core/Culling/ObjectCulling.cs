using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Spare.Core.Culling;

/// <summary>Checks ten times a second which groups the main camera sees, and calls those for which that has changed. A
/// scene with such groups needs one component of this class.</summary>
[ExecutionOrder(Turn.World)]
public sealed class ObjectCulling : Component
{
    readonly List<ICullable> cull = [];
    Camera mainCamera = null!;
    float currentDelay;

    /// <summary>Seconds between two checks.</summary>
    public float delay = 0.1f;

    static ObjectCulling() => ProcessState.OnReset(() => Instance = null);

    /// <summary>The newest component of this class, which belongs to the current scene.</summary>
    public static ObjectCulling? Instance { get; private set; }

    protected override void OnCreate()
    {
        Instance = this;
        mainCamera = CameraHandler.GetInstance().mainCamera;
    }

    protected override void Update()
    {
        if (currentDelay > 0)
        {
            currentDelay -= GameTime.deltaTime;
            return;
        }
        currentDelay = delay;
        var frustumPlanes = mainCamera.Frustum;
        for (int i = 0; i < cull.Count; i++)
        {
            var group = cull[i];
            bool isHidden = !group.Bounds.WithinFrustum(frustumPlanes);
            if (isHidden == group.IsCulled)
                continue;
            group.Cull(isHidden);
            group.IsCulled = isHidden;
        }
    }

    public void AddObject(ICullable cullable) => cull.Add(cullable);
    public void RemoveObject(ICullable cullable) => cull.Remove(cullable);
    public void SetCamewa(Camera cam) => mainCamera = cam;
}
