using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Places;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Upgrades.Rooms;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Journeys.Tests;

/// <summary>Plays a level of a journey to its end. It does only what the hero can do: walk, dig, strike what he can
/// reach, pick things up and open doors.</summary>
sealed class Explorer(Stage stage)
{
    const float ReachMetres = 1.8f;
    const float DoorReachMetres = 3.5f;

    public void PlayToTheEnd()
    {
        // Surprises such as a falling chest take several seconds, so the level is over only after six idle rounds.
        const int maxIdleRounds = 6;
        for (int idle = 0; idle < maxIdleRounds; idle = DoWhatIsPossible() ? 0 : idle + 1)
            stage.Frames(90);
        GreetVillagers();
    }

    /// <summary>Returns the metres between a place and the nearest point to it that the hero can walk to over these
    /// kinds of ground, or a huge number if he can't walk at all.</summary>
    public float MetresOutOfReach(Vector3 place, uint areas = uint.MaxValue)
    {
        var hero = SceneManager.Active.Find<PlayerRoot>()!.transform.Position;
        return NavigationWorld.FindStart(place, hero, float.PositiveInfinity, out var near, areas)
            ? Vector2.Distance(new(near.X, near.Z), new(place.X, place.Z))
            : float.MaxValue;
    }

    /// <summary>Moves the hero to each villager in reach. A villager who has been freed stands up then.</summary>
    void GreetVillagers()
    {
        foreach (var person in SceneManager.FindAll<VillagerState>())
        {
            if (MetresOutOfReach(person.transform.Position) < ReachMetres)
                SceneManager.Active.Find<PlayerRoot>()!.transform.Position = person.transform.Position - Vector3.UnitZ;
            stage.Run(5);
        }
    }

    /// <summary>Does everything that is possible at the moment, once. Returns false if nothing was.</summary>
    bool DoWhatIsPossible()
    {
        bool hasWorked = false;
        foreach (var sand in SceneManager.FindAll<SandPlaneGameplay>())
            if (!sand.IsCleaned
                && MetresOutOfReach(sand.transform.Position
                + new Vector3(sand.Get<SandPlane>()!.sizeX, 0, sand.Get<SandPlane>()!.sizeZ) / 2) < ReachMetres + 1)
            {
                sand.ForceClean();
                hasWorked = true;
            }
        foreach (var thing in SceneManager.FindAll<ExtractableResource>())
            if (!thing.IsDestructed && !thing.IsLockExtracion
                && MetresOutOfReach(thing.transform.Position) < ReachMetres + 0.6f)
            {
                thing.SetHP(0.1f);
                thing.Extract(2 * thing.Durability, thing.transform.Position, addDropResources: 0, multiplier: 1);
                hasWorked = true;
            }
        var bag = SceneManager.Active.Find<PlayerRoot>()!.Get<CharacterInventory>()!;
        foreach (var find in SceneManager.FindAll<PickUpResource>())
            if (find.Get<Collider>() is { Enabled: true } && MetresOutOfReach(find.transform.Position) < ReachMetres)
            {
                find.TweenTo(bag, bag.transform);
                hasWorked = true;
            }
        foreach (var door in SceneManager.FindAll<Door>())
            if (!door.IsOpen && door.upgradePanel.CanBuy && MetresOutOfReach(door.transform.Position) < DoorReachMetres)
            {
                door.upgradePanel.Buy();
                hasWorked = true;
            }
        foreach (var spot in SceneManager.FindAll<SmartActionObject>())
            if (spot.SmartObjectTag == SmartObjectTag.PutOutFire && !spot.IsRunning
                && MetresOutOfReach(spot.transform.Position) < ReachMetres)
            {
                var hero = SceneManager.Active.Find<PlayerRoot>()!;
                var before = hero.transform.Position;
                hero.transform.Position = spot.transform.Position;
                stage.RunUntil(() => !spot.sceneObject.IsActive, seconds: 8);
                hero.transform.Position = before;
                hasWorked = true;
            }
        return hasWorked;
    }
}
