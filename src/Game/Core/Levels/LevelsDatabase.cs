using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Core.Levels;

/// <summary>All levels, in the order in which they are played. After the last one they are repeated for ever. A level's
/// ID counts the levels that the player has begun, from 1. Its position starts at 0 and also counts the levels that
/// were skipped.</summary>
public abstract class LevelsDatabase : ConfigurationAsset
{
    public enum LevelType
    {
        Scene = 0,
        Template = 1,
    }

    public enum LoopRepeatType
    {
        /// <summary>Repeats the levels in a different order each time.</summary>
        Mix = 0,
        Repeat = 1,
    }

    LevelType kind;

    public LoopRepeatType loopType;
    public LevelsPackData[]? levelsPacks;

    /// <summary>Number of all levels, or −1 if there are no packs.</summary>
    public int allLevelsCount => levelsPacks?.Sum(static pack => pack.levelData.Length) ?? -1;

    public void SetLevelType(LevelType levelType)
    {
        kind = levelType;
        foreach (var pack in levelsPacks ?? [])
            pack.SetLevelsType(kind);
    }

    /// <summary>Returns how many levels were skipped before the one with this ID, because they are played only
    /// once.</summary>
    public int GetExludedLevelsCount(int currentLevelID)
    {
        var levels = GetAllLevelsData();
        int repeated = levels.Count(static level => !level.exludeFromLoop);
        int left = currentLevelID - levels.Count;
        if (left <= 0 || repeated == 0)
            return 0;
        int rounds = (left - 1) / repeated;
        int excluded = rounds * (levels.Count - repeated);
        left -= rounds * repeated;
        foreach (var level in levels)
            if (level.exludeFromLoop)
                excluded++;
            else if (--left == 0)
                break;
        return excluded;
    }

    /// <summary>Returns the level's number as the player sees it.</summary>
    public int CalculateLevelNumber(int currentLevelID)
    {
        var levels = GetAllLevelsData();
        int steps = currentLevelID + GetExludedLevelsCount(currentLevelID);
        int again = Math.Max(0, steps - levels.Count);
        if (steps < 1 || (again > 0 && levels.TrueForAll(static level => level.exludeFromLoop)))
            return 0;
        int number = levels.Take(steps).Count(static level => !level.exludeFromCount);
        var counted = levels.ConvertAll(static level => !level.exludeFromCount && !level.exludeFromLoop);
        int perRound = counted.Count(static one => one);
        int inLastRound = counted.Take(again % levels.Count).Count(static one => one);
        return number + again / levels.Count * perRound + inLastRound;
    }

    /// <summary>Returns the index of the pack that contains a position, or −1 if there are no levels. Negative
    /// positions count back from the last level.</summary>
    public int CalculateLevelPack(int currentLevelID)
    {
        int count = allLevelsCount;
        if (count <= 0)
            return -1;
        int place = Remainder(currentLevelID, count);
        int pack = 0;
        while (place >= levelsPacks![pack].levelData.Length)
            place -= levelsPacks[pack++].levelData.Length;
        return pack;
    }

    /// <summary>Returns the pack's levels with these indices, or all of them if <paramref name="availableIDs"/> is
    /// null.</summary>
    public LevelData[] GetAvailableLevels(LevelsPackData scenesPack, int[]? availableIDs = null) =>
        availableIDs is null
            ? [.. scenesPack.levelData]
            : Array.ConvertAll(availableIDs, id => scenesPack.levelData[id]);

    /// <summary>Returns the position of the level that is played in place of the one at <paramref name="sceneID"/>. The
    /// queue of shuffled levels grows as far as needed.</summary>
    public int GetLoopedLevelID(int sceneID, ref List<int>? mixScenesQueue)
    {
        mixScenesQueue ??= [.. Enumerable.Range(0, allLevelsCount)];
        if (sceneID >= mixScenesQueue.Count)
            mixScenesQueue = GetAvailableLoopLevelsNumbersShuffled(mixScenesQueue, sceneID);
        return mixScenesQueue[sceneID];
    }

    /// <summary>Adds shuffled packs to the queue until it reaches a position. A level that isn't repeated leaves −1 in
    /// its place.</summary>
    public List<int> GetAvailableLoopLevelsNumbersShuffled(List<int> currentNumbers, int levelID)
    {
        if (allLevelsCount <= 0)
            return currentNumbers;
        int covered = currentNumbers.Count;
        int position = 0;
        for (int pack = 0; position <= levelID; pack = (pack + 1) % levelsPacks!.Length)
        {
            var levels = levelsPacks![pack].levelData;
            var free = new List<int>();
            var held = new List<(int place, int position)>();
            // A queue that an earlier version saved may end in the middle of a pack.
            int first = Math.Clamp(covered - position, 0, levels.Length);
            for (int i = first; i < levels.Length; i++)
            {
                if (levels[i].exludeFromLoop)
                    held.Add((i, -1));
                else if (levels[i].exludeFromShuffle)
                    held.Add((i, position + i));
                else
                    free.Add(position + i);
            }
            free.Shuffle(isShared: false);
            foreach (var (place, value) in held)
                free.Insert(place - first, value);
            currentNumbers.AddRange(free);
            position += levels.Length;
        }
        return currentNumbers;
    }

    public List<LevelData> GetAllLevelsData() => GetAllLevelsData(excludeNotLooped: false);

    public List<LevelData> GetAllLevelsData(bool excludeNotLooped) =>
        [.. (levelsPacks ?? []).SelectMany(static pack => pack.levelData)
            .Where(level => !(excludeNotLooped && level.exludeFromLoop))];

    /// <summary>Returns the remainder of a division, which is never negative here.</summary>
    internal static int Remainder(int position, int count) => (position % count + count) % count;
}

/// <summary>Levels that are scenes of their own.</summary>
public sealed class ScenesDatabase : LevelsDatabase
{
    protected override void OnEnable() => SetLevelType(LevelType.Scene);
}
