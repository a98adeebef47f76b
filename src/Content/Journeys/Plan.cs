using System;
using System.Linq;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Levels;
using Dunefall.Game.Places.Spawns;

namespace Dunefall.Content.Journeys;

/// <summary>A level of a journey as seen from above: three rows of cells, from north to south, and what is hidden in
/// them. C is the camp where one arrives, P the passage with the door, S, D, G and W are scrap, dune, grove and wrecks,
/// and H is the hall with the prize. See docs/add-a-journey.md.</summary>
sealed record Plan(string Name, string North, string Middle, string South)
{
    public enum Grain
    {
        Soft = 0,
        Coarse = 1,
        Heavy = 2,
    }

    const int Columns = 3;

    public Grain Sand { get; init; }

    /// <summary>What the journey is about. Two journeys with the same theme never follow each other.</summary>
    public string Theme { get; init; } = Name;

    /// <summary>What closes the way to the north.</summary>
    public DoorType Door { get; init; } = DoorType.Gate;

    /// <summary>What stands where one arrives, and whether it lies under sand.</summary>
    public required Func<SceneObject> Camp { get; init; }
    public bool IsCampBuried { get; init; }

    /// <summary>The cells where keys lie, and the one with the extinguisher. A key in the camp comes with what stands
    /// there.</summary>
    public string Keys { get; init; } = "";
    public char? Extinguisher { get; init; }

    /// <summary>Model of the thing that the key opens, if that isn't the gate.</summary>
    public string? Lock { get; init; }

    /// <summary>Which of the dune's four places hides its key.</summary>
    public string KeyInDune { get; init; } = "D4";

    /// <summary>Where they stand: "D2" is the dune's second place.</summary>
    public (string place, Template chest)[] Chests { get; init; } = [];

    /// <summary>Adds to the hall what only this level has there.</summary>
    public required Action<SceneObject> Prize { get; init; }
    public required QuestLine Story { get; init; }

    /// <summary>Why one goes there. The travelling card names the first that is still missing.</summary>
    public required Aim[] Aims { get; init; }

    /// <summary>Made when the level stands.</summary>
    public Template Steps => new("Steps of " + Name, () =>
    {
        var place = World.actualWorld!.sceneObject;
        var things = new Things(place);
        place.Add(Array.ConvertAll(Aims, aim => aim.Watch(things)));
        return Story.ComposeSteps(place, mayPayEarly: true);
    });

    /// <summary>The village's story sends the hero there.</summary>
    public bool IsStory { get; init; }

    /// <summary>A visit of the story, or one whose find the village still lacks, can be repeated. Felled things grow
    /// back there, so the hero never runs out of wood or iron.</summary>
    public bool GrowsBack => IsStory || Array.Exists(Aims, static aim => aim.Find is { IsComplete: false });

    /// <summary>From the south-west corner on, row by row; a blank is no cell.</summary>
    public char this[int cell] => (cell / Columns == 0 ? South : cell / Columns == 1 ? Middle : North)[cell % Columns];

    /// <summary>Whether something that opens the way lies in that cell, or anywhere.</summary>
    public bool Hides(char kind) => Keys.Contains(kind) || Extinguisher == kind;
    public bool HidesAnything => Keys != "" || Extinguisher is not null;

    SceneObject Compose(int cell, Dress dress)
    {
        var made = Cells.Compose(this[cell], dress, this);
        int column = cell % Columns;
        CellGround.EndPaths(
            made.GetInChildren<GroundPatch>(includeInactive: true)!,
            isWestOpen: column > 0 && this[cell - 1] != ' ',
            isEastOpen: column < Columns - 1 && this[cell + 1] != ' ',
            isSouthOpen: IsOpenToNorth(cell - Columns),
            isNorthOpen: IsOpenToNorth(cell));
        return made;
    }

    /// <summary>Only the door leads into the northern row.</summary>
    bool IsOpenToNorth(int cell) => cell >= 0 && cell < 2 * Columns && this[cell] != ' ' && this[cell + Columns] != ' '
        && (cell < Columns || this[cell] == 'P');

    public LevelChunkInfo Cell(int cell, Dress dress)
    {
        char kind = this[cell];
        if (kind == ' ')
            return new LevelChunkInfo();
        return new LevelChunkInfo
        {
            SavedTemplate = new Template($"{dress.Name} {kind}", () => Compose(cell, dress)),
            ChestsSpawnInfo =
            [
                .. Array.FindAll(Chests, one => one.place[0] == kind).Select(one => new LevelChunkInfo.SpawnChestInfo(
                    one.place[1] - '1',
                    one.chest.OfLevel(dress.ChestLevel))),
            ],
            SandPresetsConfig = Destinations.Sand, SandLayer = (int)Sand,
            MainGoalChunk = kind == 'H', spawnPickaxeReward = kind == 'W',
            KeyType = Keys.Contains(kind) ? KeySpawn.KeyType.Key : Extinguisher == kind ? KeySpawn.KeyType.Extinguisher : KeySpawn.KeyType.None,
            DoorType = kind == 'P' ? Door : DoorType.None,
        };
    }
}
