using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Places.Spawns;

public enum MainGoalSpawnFilter
{
    Default = 0,
    NPC = 1,
    Custom = 1000,
}

/// <summary>A place on a journey for the thing or the person that the hero has come for.</summary>
public sealed class MainGoalSpawn : Component
{
    public MainGoalSpawnFilter Filter;

    /// <summary>Returns the goal that stands at one of these places, if it has a <typeparamref name="T"/>.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (var place in World.actualWorld?.mainGoalSpawns ?? [])
            if (place.GetInChildren<T>() is { } found)
                return found;
        return null;
    }

    public void SpawnGoal(Template template) => template.Spawn(transform);
}
