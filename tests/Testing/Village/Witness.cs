using Dunefall.Engine.Navigation;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Testing;

/// <summary>Watches a villager, and notes for how many seconds in a row he was in each kind of trouble.</summary>
sealed class Witness(VillagerMind who)
{
    const float NearMetres = 0.6f;

    Vector3 was = who.transform.Position;
    (int now, int most) heldUp;
    (int now, int most) inWall;
    (int now, int most) inSomebody;
    (int now, int most) idle;

    public bool IsWell => heldUp.most <= 3 && inWall.most == 0 && inSomebody.most <= 5 && idle.most <= 30;

    /// <summary>Returns true if some trouble lasted so long that a player would notice it.</summary>
    public bool IsStuck => heldUp.most > 15 || inWall.most > 3 || idle.most > 30;

    /// <summary>Notes how the villager is doing. Must be called once a second.</summary>
    public void Look(List<Witness> all)
    {
        var at = who.transform.Position;
        bool stands = Vector3.Distance(at, was) < 0.3f;
        if (!stands)
            was = at;
        Count(ref heldUp, stands && who.Agent.HasPath);
        Count(ref inWall, IsSeen && who.Agent.updatePosition && !NavigationWorld.FindNearest(at, out _, 0.15f));
        Count(ref inSomebody,
            IsSeen && all.Exists(other => other != this && other.IsSeen
                && Vector3.Distance(other.Place, at) < NearMetres));
        Count(ref idle, IsSeen && stands && !who.Agent.HasPath && who.Spots.ClaimedObject is null);
    }

    public override string ToString() =>
        $"{who.sceneObject.name}: {heldUp.most} s held up, {inWall.most} s in a wall, "
        + $"{inSomebody.most} s in somebody else, {idle.most} s with nothing to do";

    Vector3 Place => who.transform.Position;

    /// <summary>Returns false while the villager is inside a house.</summary>
    bool IsSeen => who.Animator.sceneObject.IsActive;

    static void Count(ref (int now, int most) trouble, bool isInTrouble)
    {
        trouble.now = isInTrouble ? trouble.now + 1 : 0;
        trouble.most = Math.Max(trouble.most, trouble.now);
    }
}
