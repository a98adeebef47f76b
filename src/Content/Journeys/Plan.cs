using System.Linq;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Levels;
using Dunefall.Game.Places.Spawns;

namespace Dunefall.Content.Journeys;

/// <summary>A level of a journey as seen from above: three rows of cells, from north to south, and what is hidden in
/// them. Each letter is a cell: C the camp where the hero arrives, P the passage with the door, S scrap, D the dune, G
/// the grove, W wrecks, and H the hall with the prize. See docs/add-a-journey.md.</summary>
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

    /// <summary>What closes the way from the passage to the northern row.</summary>
    public DoorType Door { get; init; } = DoorType.Gate;

    /// <summary>Makes what stands in the camp, where the hero arrives.</summary>
    public required Func<SceneObject> Camp { get; init; }

    /// <summary>Whether the camp lies under sand.</summary>
    public bool IsCampBuried { get; init; }

    /// <summary>Letters of the cells where keys lie. A key in the camp comes with what stands there.</summary>
    public string Keys { get; init; } = "";

    /// <summary>Letter of the cell where the extinguisher lies, if the level needs one.</summary>
    public char? Extinguisher { get; init; }

    /// <summary>Model of the thing that the key opens, if that isn't the gate.</summary>
    public string? Lock { get; init; }

    /// <summary>Which of the dune's four places hides its key.</summary>
    public string KeyInDune { get; init; } = "D4";

    /// <summary>The chests and their places: "D2" is the dune's second place.</summary>
    public (string place, Template chest)[] Chests { get; init; } = [];

    /// <summary>Adds to the hall what only this level has there.</summary>
    public required Action<SceneObject> Prize { get; init; }
    public required QuestLine Story { get; init; }

    /// <summary>Reasons to go there. The travelling card names the first one that is still missing.</summary>
    public required Aim[] Aims { get; init; }

    /// <summary>The steps of the level. They are made after its cells, because they look for things in them.</summary>
    public Template Steps => new("Steps of " + Name, () =>
    {
        var place = World.actualWorld!.sceneObject;
        var things = new Things(place);
        place.Add(Array.ConvertAll(Aims, aim => aim.Watch(things)));
        return Story.ComposeSteps(place, mayPayEarly: true);
    });

    /// <summary>Whether this is a visit to which the village's story sends the hero.</summary>
    public bool IsStory { get; init; }

    /// <summary>A visit of the story, or one whose find the village still lacks, can be repeated. Felled things grow
    /// back there, so the hero never runs out of wood or iron.</summary>
    public bool GrowsBack => IsStory || Array.Exists(Aims, static aim => aim.Find is { IsComplete: false });

    /// <summary>The letter of a cell, counted row by row from the south-west corner. A blank means that there is no
    /// cell.</summary>
    public char this[int cell] =>
        ((cell / Columns) switch { 0 => South, 1 => Middle, _ => North })[cell % Columns];

    /// <summary>Whether the hall lies next to the dune in the east.</summary>
    public bool IsHallBesideDune => Array.Exists([North, Middle, South], static row => row.Contains("DH"));

    /// <summary>Whether a key or the extinguisher lies in the cell with this letter.</summary>
    public bool Hides(char kind) => Keys.Contains(kind) || Extinguisher == kind;

    /// <summary>Whether a key or the extinguisher lies anywhere in the level.</summary>
    public bool HidesAnything => Keys != "" || Extinguisher is not null;

    KeySpawn.KeyType HiddenIn(char kind)
    {
        if (Keys.Contains(kind))
            return KeySpawn.KeyType.Key;
        return Extinguisher == kind ? KeySpawn.KeyType.Extinguisher : KeySpawn.KeyType.None;
    }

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

    /// <summary>Whether the hero can walk from a cell to the one north of it. Only the passage leads into the northern
    /// row.</summary>
    public bool IsOpenToNorth(int cell) => cell >= 0 && cell < 2 * Columns
        && this[cell] != ' ' && this[cell + Columns] != ' ' && (cell < Columns || this[cell] == 'P');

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
            KeyType = HiddenIn(kind),
            DoorType = kind == 'P' ? Door : DoorType.None,
        };
    }
}
