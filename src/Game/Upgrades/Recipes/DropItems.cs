using Dunefall.Engine.Physics;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Upgrades.Recipes;

/// <summary>Throws items on the ground as a reward when a level is complete.</summary>
public sealed class DropItems : RecipeAction
{
    /// <summary>How many pieces of an item are dropped, in how many pickups, and after how many real seconds.</summary>
    public sealed record DropData(CommonItem item, int count = 3, int pickable = 3, float delay = 2);

    /// <summary>Real seconds before the hero can take a pickup, so that the player sees it land.</summary>
    const float UntouchableSeconds = 2.6f;

    /// <summary>Smallest angle to the side at which a pickup flies, in degrees.</summary>
    const float SmallestTurnDegrees = 8;
    const float LargestTurnDegrees = 70;

    /// <summary>Middle of the ring on which the pickups land, in metres from where they are dropped.</summary>
    static readonly Vector3 middle = new(0.5f, 0, 0.5f);

    public List<DropData> drops = [];

    /// <summary>Metres above the ground from which the pickups fall.</summary>
    public float height;
    public ResourceJumpSettings jumpSettings = new()
    {
        Duration = 0.7f, JumpHeight = 1.5f, StartAngleRange = Vector2.Zero, DropRadiusRange = new Vector2(4, 5),
        DropCurve = new Curve(new CurveKey(0, 0), new CurveKey(1, 1)),
    };

    /// <summary>Creates all pickups at once, still invisible. If the player closes the game before they fall, he
    /// doesn't lose them.</summary>
    public void Init(SceneObject target)
    {
        foreach (var drop in drops)
            for (int i = 0; i < drop.pickable; i++)
            {
                // The last pickup also holds the remainder.
                int share = drop.count / drop.pickable;
                if (drop.item.CreatePickUpObject(i < drop.pickable - 1 ? share : drop.count - share * i)
                    is not { } pickUp)
                    continue;
                pickUp.Get<PickUpResource>()!.HoldBack();
                Tweening.CallAfter(drop.delay, () => Throw(pickUp, target));
            }
    }

    void Throw(SceneObject pickUp, SceneObject target)
    {
        if (pickUp == null || target == null)
            return;
        pickUp.transform.LocalScale = Vector3.One;
        pickUp.transform.Position = target.transform.Position + new Vector3(0, height, 0);
        pickUp.transform.Rotation =
            Angles.FromEuler(0, GameRandom.Range(jumpSettings.StartAngleRange.X, jumpSettings.StartAngleRange.Y), 0);
        pickUp.Get<IPickUpResourceJumpTween>()?.JumpTweenToGround(GroundPoint(target.transform.Position), jumpSettings);
        if (pickUp.Get<SphereCollider>() is { } reach)
            KeepAway(reach);
    }

    Vector3 GroundPoint(Vector3 from)
    {
        float turn =
            GameRandom.Range(SmallestTurnDegrees, LargestTurnDegrees) * (GameRandom.Value < 0.5f ? 1 : -1);
        var direction = Vector3.Normalize(Vector3.Transform(-middle, Angles.FromEuler(0, turn, 0)));
        return from + middle
            + direction * GameRandom.Range(jumpSettings.DropRadiusRange.X, jumpSettings.DropRadiusRange.Y);
    }

    static void KeepAway(SphereCollider reach)
    {
        float radius = reach.radius;
        reach.radius = 0;
        Tweening.CallAfter(UntouchableSeconds, () => reach.radius = radius);
    }
}
