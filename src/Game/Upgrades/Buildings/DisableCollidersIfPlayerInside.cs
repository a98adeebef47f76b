using System.Collections.Generic;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Nobody is walled in: what rises round the hero lets him through until he is out.</summary>
public sealed class DisableCollidersIfPlayerInside : Component
{
    const float SecondsToFirstTest = 0.5f;
    const float SecondsBetweenTests = 0.3f;

    /// <summary>What lets him through now.</summary>
    List<Collider> open = [];

    public void StartCheck()
    {
        if (open.Count == 0)
            StartRoutine(Check());
    }

    protected override void OnDisable() => Close();

    IEnumerator<Wait> Check()
    {
        open = GetAllInChildren<Collider>(includeInactive: true).FindAll(static collider => !collider.isTrigger);
        foreach (var collider in open)
            SetSolid(collider, false);
        yield return Wait.Seconds(SecondsToFirstTest);
        while (IsPlayerInside())
            yield return Wait.Seconds(SecondsBetweenTests);
        Close();
    }

    void Close()
    {
        foreach (var collider in open)
            SetSolid(collider, true);
        open = [];
    }

    bool IsPlayerInside()
    {
        var player = DiNodeExternal.Get<PlayerRoot>()?.Get<IDiNode>()?.Get<CapsuleCollider>();
        return player != null && open.Exists(collider => PhysicsWorld.Overlaps(collider, player!));
    }

    /// <summary>Only a hull can be walked through.</summary>
    static void SetSolid(Collider collider, bool isSolid)
    {
        if (collider is MeshCollider mesh)
            mesh.convex = !isSolid;
        collider.isTrigger = !isSolid;
    }
}
