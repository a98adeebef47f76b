using System.Linq;
using Dunefall.Content.People;
using Dunefall.Content.Quests;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Goals;
using Dunefall.Game.Expeditions.Levels;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Content.Journeys;

/// <summary>The scene of a place to which the hero travels. Its cells are laid out anew for each level; only the corner
/// of the camp where he arrives and leaves stays the same.</summary>
public static class JourneyScene
{
    const int Rows = 3;
    const int Columns = 3;
    const float CellMetres = 20;
    const float DoorMetres = 3;

    /// <summary>Version of the game that last moved a gate, a key or a step of a journey. When you move one, write the
    /// coming version here: players who are in the middle of a journey then start it again.</summary>
    static readonly Version rebuilt = new(1, 3, 0);

    /// <summary>Where the hero arrives: in the middle of the southern row of cells.</summary>
    static readonly Vector3 arrival = new(20, 0, -8);

    public static IReadOnlyList<SceneObject> Ranch() =>
        Compose(Destinations.Loneranch, Dress.Ranch, Plans.Ranch, Plans.StoryOfRanch);
    public static IReadOnlyList<SceneObject> Station() =>
        Compose(Destinations.Station, Dress.Station, Plans.Station, Plans.StoryOfStation);

    static IReadOnlyList<SceneObject> Compose(ExpeditionData data, Dress dress, Plan[] levels, Plan[] story)
    {
        SceneObject ordinary =
            Generator("Levels", dress, levels, plan => new DynamicQuest { QuestTemplate = plan.Steps });
        SceneObject visits =
            Generator("Visits", dress, story, static plan => new SearchQuestsInChunks { levelName = plan.Name });
        visits.Get<LocationGenerator>()!.levelsKeys = [.. story.Select(static plan => plan.Name)];
        var steps = new QuestParent();
        var ground = new NavigationSurface
        {
            size = new Vector3(CellMetres * Columns, 4, CellMetres * Rows),
            center = new Vector3(CellMetres, 1, CellMetres),
        };
        var service = new ExpeditionSceneService
        {
            data = data, questParent = steps,
            defaultGeneration = new ExpeditionSceneService.GeneratedLocation(ordinary.Get<LocationGenerator>()!),
            eventGeneration = new ExpeditionSceneService.GeneratedLocation(visits.Get<LocationGenerator>()!),
        };
        var wayOut = WayOut.Standing("Way Out", arrival);
        var place = new SceneObject("World")
        {
            new World(), ground, new NavmeshRuntimeUpdateService(),
            new SceneObject("Journey")
            {
                service, new ExpeditionTrackPlayerLootService(), new ExpeditionActionsParent()
            },
            HomeGreeting.OnJourney(wayOut),
            KeysOfVisit.Compose(), wayOut, ordinary, visits,
        };
        var game = new GameScene(place, Hero.Create(arrival), new QuestLine()) { Rebuilt = (rebuilt, data.scene) };
        game.Quests.Add(steps);
        game.Spawning.exitExpeditionPoint =
            place.GetInChildren<ExpeditionEnterTrigger>(includeInactive: true)!.exitSpawnPoint!;
        game.Spawning.zonePoints = [new() { points = [game.Spawning.exitExpeditionPoint] }];
        return game.Compose(
            [
                new SceneObject("Ground", at: new Vector3(CellMetres, 0, CellMetres), layer: Layers.Floor)
                {
                    new Ground { dunes = new Dunes() },
                    new BoxCollider
                    {
                        size = new Vector3(CellMetres * Columns, 2, CellMetres * Rows), center = -Vector3.UnitY
                    },
                },
                new SceneObject("Arriving") { game.Spawning },
                dress.Air(),
            ]);
    }

    static SceneObject Generator(string name, Dress dress, Plan[] levels, Func<Plan, MainReward> goal)
    {
        int views = 0;
        var goals = new ExpeditionGoal
        {
            goalDatas = Array.ConvertAll(levels,
                plan => new ExpeditionGoal.GoalData { Label = plan.IsStory ? plan.Name : "", Reward = goal(plan) }),
        };
        var layer = new ExpeditionGenerateLayer
        {
            layersData = Array.ConvertAll(levels, plan => new Template("Layer", () => Layer(plan, dress)))
        };
        var all = new SceneObject(name)
        {
            goals, layer,
            new LocationGenerator
            {
                gridWidth = Columns, goalGenerator = goals, layerGenerator = layer,
                borderTemplate = new Template("Border", dress.Border),
                borderCellTemplate = new Template("Beyond", () => dress.Beyond(views++)),
            },
        };
        for (int i = 0; i < Rows * Columns; i++)
        {
            int cell = i;
            all.Add(new SceneObject($"Cell {i}", new Vector3(i % Columns, 0, i / Columns) * CellMetres)
            {
                new LocationChunk { levelChunks = Array.ConvertAll(levels, plan => plan.Cell(cell, dress)) },
            });
        }
        return all;
    }

    /// <summary>Makes the fences between cells: one south of the northern row, whose only gap is the door, and one
    /// behind the hero's back where he arrives. It comes last, when all cells have their things.</summary>
    static SceneObject Layer(Plan plan, Dress dress)
    {
        Tidy();
        var layer = new SceneObject("Layer") { FullBag.Compose(World.actualWorld!.sceneObject, "Sieve") };
        for (int column = 0; column < Columns; column++)
        {
            float middle = column * CellMetres;
            float west = middle - CellMetres / 2;
            float east = middle + CellMetres / 2;
            if (plan[column] != ' ')
                layer.Add(dress.Fence(west, -CellMetres / 2, east, -CellMetres / 2));
            if (plan[2 * Columns + column] == ' ' || plan[Columns + column] == ' ')
                continue;
            const float north = 1.5f * CellMetres;
            if (plan.IsOpenToNorth(Columns + column))
                layer.Add(dress.Fence(west, north, middle - DoorMetres / 2, north),
                    dress.Fence(middle + DoorMetres / 2, north, east, north));
            else
                layer.Add(dress.Fence(west, north, east, north));
        }
        return layer;
    }

    /// <summary>Removes small scattered things from places where something else stands or lies. On paving they may
    /// stay.</summary>
    static void Tidy()
    {
        var taken = new TakenGround(World.actualWorld!.sceneObject, new Ground());
        foreach (var root in SceneManager.Active.Roots)
            root.Without(taken.Covers);
    }
}
