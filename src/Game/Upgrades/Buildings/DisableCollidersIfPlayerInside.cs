using System.Collections.Generic;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;

namespace Dunefall.Game.Upgrades.Buildings;

/// Nobody is walled in: what rises round the hero lets him through until he is out.
public sealed class DisableCollidersIfPlayerInside : Component
{
    const float SecondsToFirstTest = 0.5f, SecondsBetweenTests = 0.3f;

    bool isRunning;

    public void StartCheck()
    {
        if (isRunning)
            return;
        isRunning = true;
        StartRoutine(Check());
    }

    protected override void OnDisable() => isRunning = false;

    IEnumerator<Wait> Check()
    {
        var own = GetAllInChildren<Collider>(includeInactive: true).FindAll(static collider => !collider.isTrigger);
        foreach (var collider in own)
            SetSolid(collider, false);
        yield return Wait.Seconds(SecondsToFirstTest);
        while (IsPlayerInside(own))
            yield return Wait.Seconds(SecondsBetweenTests);
        foreach (var collider in own)
            SetSolid(collider, true);
        isRunning = false;
    }

    static bool IsPlayerInside(List<Collider> own)
    {
        var player = DiNodeExternal.Get<PlayerRoot>()?.Get<IDiNode>()?.Get<CapsuleCollider>();
        return player != null && own.Exists(collider => PhysicsWorld.Overlaps(collider, player!));
    }

    /// Only a hull can be walked through.
    static void SetSolid(Collider collider, bool isSolid)
    {
        if (collider is MeshCollider mesh)
            mesh.convex = !isSolid;
        collider.isTrigger = !isSolid;
    }
}
