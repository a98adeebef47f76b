using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Homes;

/// <summary>Lets the villagers take turns outdoors when more of them have come than may be there at once. The others
/// stay in their houses until there is room again, or until they are needed.</summary>
public sealed class TurnsOutdoors : Component
{
    const float SecondsBetweenLooks = 0.5f;

    /// <summary>Seconds after which another villager goes home, so that the next one can come out.</summary>
    const float SecondsPerTurn = 30;

    readonly List<VillagerState> people = [];
    double nextTurn;

    protected override void OnStart()
    {
        nextTurn = GameTime.time + SecondsPerTurn;
        StartRoutine(Watch(DiNodeExternal.Get<VillagerCollection>()!, DiNodeExternal.Get<VillageManager>()!));
    }

    IEnumerator<Wait> Watch(VillagerCollection all, VillageManager village)
    {
        while (true)
        {
            people.Clear();
            foreach (var one in all)
                if (one.Get<VillagerState>() is { Action: >= ActionType.SettleInVillage } state)
                    people.Add(state);
            if (people.Count > village.maxAliveVillagers || people.Exists(static one => one.IsInsideDorm))
                Look(village.maxAliveVillagers);
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
    }

    void Look(int room)
    {
        var needed = people.FindAll(static one => one.isNeededOutdoors());
        foreach (var one in needed)
            one.LeaveDorm();
        var indoors = people.FindAll(static one => one.IsInsideDorm);
        var outdoors = people.FindAll(static one => one is { IsInsideDorm: false, IsNeedToGoInsideDorm: false });
        int goingHome = people.Count - indoors.Count - outdoors.Count;
        bool isTurnOver = indoors.Count > 0 && GameTime.time >= nextTurn;
        if (outdoors.Count + goingHome < room)
        {
            FindNext(indoors)?.LeaveDorm();
            nextTurn = GameTime.time + SecondsPerTurn;
        }
        else if (outdoors.Count > room || isTurnOver && outdoors.Count == room)
            FindNext(outdoors.FindAll(static one => one.Action == ActionType.Routine).Except(needed))
                ?.IsNeedToGoInsideDorm = true;
    }

    /// <summary>Returns the villager who has been at his place for the longest time. After a start of the game, when
    /// this isn't known, any of them can be the first.</summary>
    static VillagerState? FindNext(IEnumerable<VillagerState> people) =>
        people.ToList().Shuffle(isShared: true).MinBy(static one => one.TimeAtDoor);
}
