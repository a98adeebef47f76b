using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Content.Tests.Playthrough;

/// A bad moment to leave the game: something of that step of the story is half done.
sealed record Moment(string Step, string What, Func<bool> HasCome)
{
    public static readonly Moment[] All =
    [
        new("opening", "the hero kicks the gate", static () => Find<PlayerRoot>().transform.Position.Z > -31.4f),
        new("yard_sand", "half the yard is clear", static () => Named<SandPlaneGameplay>("Sand Yard").CleaningProgressNormalized > 0.5f),
        new("sieve", "sand falls into the sieve", static () => Named<ResourcesCargo>("Sieve In").count > 3),
        new("tool_bench", "the camera is on a flight", static () => CameraHandler.GetInstance().mainCameraFollower.isTweened),
        new("tool_bench", "the price flies to the bench", static () => Panel("Tool Bench").payment!.IsRunning),
        new("tool_bench", "planks rise round the bench", static () => SceneManager.Find<BuildingWall>() is not null),
        new("pickaxe_1", "the pickaxe flies to the hero", static () => Panel("Pickaxe").CurrentLevel == 1),
        new("boulders", "one boulder is broken", static () => Array.Exists(World.actualWorld!.extractableResources, static one => one.uniqueKey == "PathBoulder" && one.IsDestructed)),
        new("tree_1", "the hero waters the tree", static () => Panel("Tree of Life").IsProcessUpdate),
        new("vac_bench", "the bench is nearly done", static () => Panel("Vacuum Bench").Up_Timer!.ProcessTimer is { IsProcess: true, RemainingTime: < 2 }),
        new("vacuum_2", "the vacuum lies on the bench", static () => Panel("Vacuum").IsProcessUpdate),
        new("west_sand", "hardly any sand is left", static () => Named<SandPlaneGameplay>("Sand West").CleaningProgressNormalized > 0.95f),
    ];

    static T Find<T>() where T : class => SceneManager.Find<T>()!;
    static T Named<T>(string name) where T : class => SceneManager.Active.FindObject(name)!.Get<T>()!;
    static UpgradePanel Panel(string owner) => Named<UpgradePanel>(owner + " Panel");
}
