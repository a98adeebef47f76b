using System.Linq;
using Dunefall.Engine.Input;
using Dunefall.Engine.Physics;
using Dunefall.Game.Interface.Fishing;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;

namespace Dunefall.Testing;

/// <summary>Plays the game with the joystick and the keys, as a real player does.</summary>
sealed class Player(Stage stage)
{
    public SceneObject Hero => SceneManager.Active.Find<PlayerRoot>()!.sceneObject;

    public CharacterInventoryCollection Bag => Hero.Get<CharacterInventory>()!.Collection;
    public int Has(CommonItem item) => Bag.GetAmount(item);

    /// <summary>Catches a fish, by a tap whenever the ring's arrow points into one of its zones.</summary>
    public void CatchFish(FishingSpot spot)
    {
        bool isCaught = false;
        spot.onCaught += () => isCaught = true;
        stage.RunUntil(() =>
        {
            var pointer = spot.circle.arrow.Right;
            foreach (var zone in spot.circle.zones.AllZones)
                if (Vector3.Dot(pointer, zone.min.Position - zone.transform.Position) < 0
                    && Vector3.Dot(pointer, zone.max.Position - zone.transform.Position) > 0)
                {
                    Touches.Script.PressKey(MenuKey.Confirm);
                    break;
                }
            return isCaught;
        }, seconds: 20);
    }

    /// <summary>Walks in a straight line until the hero is <paramref name="near"/> metres from the place. The test
    /// fails if that takes more than this many seconds.</summary>
    public void WalkTo(Vector3 place, float near = 0.2f, double seconds = 15)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            var offset =
                new Vector2(place.X, place.Z) - new Vector2(Hero.transform.Position.X, Hero.transform.Position.Z);
            if (offset.Length() <= near)
            {
                Touches.Script.Steer(Vector2.Zero);
                stage.Frames();
                return;
            }
            Touches.Script.Steer(Vector2.Normalize(offset));
            stage.Frames();
        }
        Assert.Fail(
            $"the hero is still at {Hero.transform.Position} on his way to {place}. {InTheWay(Hero.transform)}");
    }

    /// <summary>Says what the hero would bump into with his next step, such as "In his way: Home/Gate/Left
    /// Leaf".</summary>
    public static string InTheWay(Transform hero)
    {
        const float bodyMetres = 0.45f;
        var found = new Collider[16];
        var next = hero.Position + hero.Forward * bodyMetres + new Vector3(0, bodyMetres + 0.1f, 0);
        var names = found.Take(PhysicsWorld.OverlapSphere(next, bodyMetres, found))
            .Where(one => !one.isTrigger && one.GetInParents<PlayerRoot>() is null)
            .Select(static one => one.sceneObject.Path).Distinct().ToArray();
        return names is [] ? "Nothing is in his way." : $"In his way: {string.Join(", ", names)}";
    }
}
