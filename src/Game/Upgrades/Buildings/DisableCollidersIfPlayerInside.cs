using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Keeps the hero from being walled in: colliders that appear around him let him through until he is
/// outside.</summary>
public sealed class DisableCollidersIfPlayerInside : Component
{
    const float SecondsToFirstTest = 0.5f;
    const float SecondsBetweenTests = 0.3f;

    /// <summary>The colliders that let the hero through at the moment.</summary>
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

    /// <summary>Makes a collider solid, or lets the hero walk through it. A mesh can only become a trigger if it is
    /// convex.</summary>
    static void SetSolid(Collider collider, bool isSolid)
    {
        if (collider is MeshCollider mesh)
            mesh.convex = !isSolid;
        collider.isTrigger = !isSolid;
    }
}
