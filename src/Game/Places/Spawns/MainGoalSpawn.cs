using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Places.Spawns;

public enum MainGoalSpawnFilter
{
    Default = 0,
    NPC = 1,
    Custom = 1000,
}

/// <summary>Where that may stand for which the hero has come.</summary>
public sealed class MainGoalSpawn : Component
{
    public MainGoalSpawnFilter Filter;

    /// <summary>The first one of the place that holds such a thing.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (var place in World.actualWorld?.All<MainGoalSpawn>() ?? [])
            if (place.sceneObject.IsActive && place.GetInChildren<T>() is { } found)
                return found;
        return null;
    }

    public void SpawnGoal(Template template) => template.Spawn(transform);
}
