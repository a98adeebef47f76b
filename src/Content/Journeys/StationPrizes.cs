using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys;

/// What waits behind the station's gate, visit by visit.
static class StationPrizes
{
    const float SecondsToSwing = 1.2f, BetweenLamps = 0.35f;

    /// Hugo lies under luggage, and Nils sits in a wagon to which somebody lost the key.
    public static void Hugo(SceneObject hall)
    {
        var nils = new SceneObject("Wagon Guest", new Vector3(4.8f, 0, -2.9f), active: false) { Villager.Nils.Trapped(0, 0, yaw: 180) };
        hall.Add(nils,
            new SceneObject("Engine Side", new Vector3(-5.4f, 0, -2.9f))
            {
                new MainGoalSpawn { Filter = MainGoalSpawnFilter.NPC },
                Villager.Hugo.Trapped(0, 0, yaw: 180, Mineable.FallenWall.Standing("Hugo", 0, -0.5f, yaw: 30)),
            },
            new SceneObject("Wagon Place", new Vector3(6.8f, 0, -0.9f)) { Repair.Of("Wagon", "Wagon", "OPEN", Recipe.OneKey, new Vector2(5, 2), () => nils.SetActive(true)) },
            new SceneObject("Engine Place", new Vector3(-7.4f, 0, -0.8f)) { Repair.Of("Engine", "Engine", "BUILD", Recipe.EngineParts, new Vector2(5, 2.2f), LightUp) });
    }

    /// On the platform beats a seed.
    public static void Heart(SceneObject hall) => hall.Add(
        new SceneObject("Platform Goal", new Vector3(-0.8f, StationThings.PlatformHeight, 2)) { new MainGoalSpawn(), Find.Lying(Item.HeartSeed, 1, default, "Heart Seed") });

    /// It lacks iron.
    public static void Signal(SceneObject hall)
    {
        var arm = new Things(hall)["Arm"];
        hall.Add(new SceneObject("Signal Place", new Vector3(3, 0, -5.9f))
        {
            new MainGoalSpawn { Filter = MainGoalSpawnFilter.Custom },
            Repair.Of("Signal", "Signal", "BUILD", Recipe.SignalArm, new Vector2(1.4f, 1.4f), () =>
            {
                arm.Get<Rocking>()!.Enabled = false;
                arm.transform.TweenLocalRotate(new Vector3(0, 0, -60), SecondsToSwing).SetEase(Ease.OutBack);
            }),
        });
    }

    /// Its door is nailed up, and a gold chest waits behind it.
    public static void Wagon(SceneObject hall)
    {
        var chest = new SceneObject("Gold Chest", new Vector3(4.8f, 0, -3.1f), active: false) { new MainGoalSpawn(), Chest.Gold.Standing("Wagon", 0, 0) };
        var boards = new SceneObject("Wagon Boards", new Vector3(4.8f, 0, -2.3f)) { Mineable.WagonBoards.Standing("Station", 0, 0) };
        boards.GetInChildren<ExtractableResource>(includeInactive: true)!.onFelled += _ => chest.SetActive(true);
        hall.Add(boards, chest);
    }

    /// All lamps, one after another.
    static void LightUp()
    {
        float delay = 0;
        foreach (var lamp in World.actualWorld!.GetAllInChildren<LampGlow>(includeInactive: true))
            if (lamp.sceneObject.Parent is { name: "Light", ActiveSelf: false } light)
                Tweening.CallAnyway(delay += BetweenLamps, () => light.SetActive(true), target: light);
    }
}
