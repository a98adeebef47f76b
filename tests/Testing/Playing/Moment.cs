using System.Linq;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Rooms;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Testing;

/// <summary>A bad moment to close the game, because something in a step of the story is half done or has only just
/// happened.</summary>
sealed record Moment(string Step, string What, Func<bool> HasCome)
{
    public static readonly Moment[] All =
    [
        new("opening", "the hero kicks the gate", static () => Find<PlayerRoot>().transform.Position.Z > -31.4f),
        new("yard_sand", "half the yard is clear", static () => Named<SandPlaneGameplay>("Sand Yard").CleaningProgressNormalized > 0.5f),
        new("sieve", "sand falls into the sieve", static () => Named<ResourcesCargo>("Sieve In").count > 3),
        new("tool_bench", "the camera is on a flight", static () => CameraHandler.GetInstance().mainCameraFollower.isTweened),
        new("tool_bench", "the price flies to the bench", static () => Panel("Tool Bench").Get<PanelPayment>()!.IsRunning),
        new("tool_bench", "planks rise round the bench", static () => SceneManager.Find<BuildingWall>() is not null),
        new("pickaxe_1", "the pickaxe flies to the hero", static () => Panel("Pickaxe").CurrentLevel == 1),
        new(
            "boulders",
            "one boulder is broken",
            static () => Array.Exists(World.actualWorld!.extractableResources,
                static one => one.uniqueKey == "PathBoulder" && one.IsDestructed)),
        new("tree_1", "the hero waters the tree", static () => Panel("Tree of Life").IsProcessUpdate),
        new("vac_bench", "the bench is nearly done", static () => Panel("Vacuum Bench").Up_Timer!.ProcessTimer is { IsProcess: true, RemainingTime: < 2 }),
        new("vacuum_2", "the vacuum lies on the bench", static () => Panel("Vacuum").IsProcessUpdate),
        new("west_sand", "hardly any sand is left", static () => Named<SandPlaneGameplay>("Sand West").CleaningProgressNormalized > 0.95f),
        new("field_gate", "the gate has just opened", static () => SceneManager.Find<Door>() is { IsOpen: true }),
        new("soup", "the first soup is ready", static () => Named<ResourcesCargo>("Kitchen Out").count > 0),
        new("house_b", "the house is half built", static () => Panel("House B").Up_Timer!.ProcessTimer is { IsProcess: true, RemainingTime: < 20 }),
        new("joss", "Joss follows the hero", static () => Named<VillagerState>("Joss").Action == ActionType.FollowPlayer),
        new("lattice", "the hero cuts the lattice", static () => Find<BreakableLattice>().so.IsRunning),
        new("map", "the player looks at the map", static () => true),
        new("open_ranch_gate", "a key is in the bag", static () => true),
        new("take_wren_home", "Wren follows the hero", static () => true),
        new("cabin", "the hero has just come home", static () => true),
        new("tomatoes", "the first tomatoes are watered", static () => Named<PlantCellsController>("Tomato Bed A").Cells.Any(static one => !one.CanWateting())),
        new("tower", "the hero looks from the tower", static () => Panel("Lookout Tower").CurrentLevel == 1),
        new("put_out_fire", "the hero digs his way to the fire", static () => true),
        new("take_them_home", "all lamps are lit", static () => true),
        new("bike", "the workshop is paid", static () => Panel("Bike Workshop").IsProcessUpdate),
        new("take_heart_seed", "the station's gate is open", static () => true),
        new("feast", "the pot is on the fire", static () => Named<ResourcesCargo>("Kitchen Out").count > 0),
        new("tree_5", "the hero plants the heart", static () => Panel("Tree of Life").IsProcessUpdate),
    ];

    static T Find<T>() where T : class => SceneManager.Find<T>()!;
    static T Named<T>(string name) where T : class => SceneManager.Active.FindObject(name)!.Get<T>()!;
    static UpgradePanel Panel(string owner) => Named<UpgradePanel>(owner + " Panel");
}
