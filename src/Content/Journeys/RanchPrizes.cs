using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys;

/// What waits behind the ranch's gate, visit by visit.
static class RanchPrizes
{
    const float SecondsToTurn = 1.6f;

    /// Wren under two beams; a mill that lacks wood; and the seeds at which the scarecrow points when the wind comes back.
    public static void Wren(SceneObject hall)
    {
        var things = new Things(hall);
        hall.Add(
            new SceneObject("Barn Door", new Vector3(0.6f, 0, -2.4f))
            {
                new MainGoalSpawn { Filter = MainGoalSpawnFilter.NPC },
                Villager.Wren.Trapped(0, 0, yaw: 180, Mineable.Beams.Standing("Wren 1", -0.3f, -0.4f, yaw: 20), Mineable.Beams.Standing("Wren 2", 0.5f, -0.2f, yaw: 100)),
            },
            new SceneObject("Mill Place", new Vector3(-6, 0, 2.2f)) { Repair.Of("Mill", "Mill", "BUILD", Recipe.MillSails, new Vector2(2.6f, 2.6f), () => Turn(things["windmill"], things["scarecrow"]), new Surprise(hall, new Vector3(-1.5f, 0, 0), 30, 4)) },
            Find.Lying(Item.Seeds, 1, new Vector3(-7.2f, 0, -7.6f), "Seeds"));
    }

    /// It is full of corn.
    public static void Silo(SceneObject hall)
    {
        new Things(hall)["silo"].SetActive(false);
        hall.Add(new SceneObject("Old Silo", new Vector3(8, 0, 4.4f)) { new MainGoalSpawn { Filter = MainGoalSpawnFilter.Custom }, Mineable.Silo.Standing("Ranch", 0, 0) });
    }

    /// Whoever opens the pen has a donkey that knows where to dig.
    public static void Donkey(SceneObject hall)
    {
        var donkey = Animal.Donkey(6.9f, -7.2f, 160);
        var fence = new SceneObject("Pen Fence", new Vector3(6.9f, 0, -8.9f)) { Mineable.PenFence.Standing("Ranch", 0, 0) };
        fence.GetInChildren<ExtractableResource>(includeInactive: true)!.onFelledNotLoaded += _ => donkey.transform.TweenLocalMove(new Vector3(6.9f, 0, -4), SecondsToTurn).SetEase(Ease.InOutSine);
        hall.Add(fence, donkey);
    }

    /// Behind the barn's doors stands a gold chest.
    public static void Barn(SceneObject hall)
    {
        var barn = new Things(hall)["Barn"];
        var things = new Things(barn);
        var chest = new SceneObject("Gold Chest", new Vector3(0.6f, 0, -1.9f), active: false) { new MainGoalSpawn(), Chest.Gold.Standing("Barn", 0, 0) };
        hall.Add(chest, new SceneObject("Barn Place", new Vector3(1.4f, 0, 1.6f))
        {
            Repair.Of("Barn Doors", "Barn", "OPEN", Recipe.OneKey, new Vector2(4, 2), () =>
            {
                things["Left Door"].transform.TweenLocalRotate(new Vector3(0, 110, 0), SecondsToTurn).SetEase(Ease.OutBounce);
                things["Right Door"].transform.TweenLocalRotate(new Vector3(0, -110, 0), SecondsToTurn).SetEase(Ease.OutBounce);
                chest.SetActive(true);
            }),
        });
    }

    static void Turn(SceneObject mill, SceneObject scarecrow)
    {
        foreach (var state in mill.transform.Children.ToArray())
            state.sceneObject.SetActive(state.sceneObject.name != "Resting");
        scarecrow.transform.TweenLocalRotate(new Vector3(0, 200, 0), SecondsToTurn).SetEase(Ease.OutBack);
    }
}
