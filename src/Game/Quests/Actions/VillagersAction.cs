using Dunefall.Game.Core.Levels;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.Actions;

/// <summary>An action for all villagers who are there when the step begins.</summary>
public abstract class VillagersAction : GameAction
{
    protected VillagerState[] Villagers { get; private set; } = [];

    /// <summary>Includes villagers who will arrive later.</summary>
    protected virtual bool ConcernsNewcomers => false;

    public override void OnStartAction(SceneObject owner) =>
        Villagers = Array.FindAll(World.actualWorld?.All<VillagerState>() ?? [],
            one => ConcernsNewcomers || one.sceneObject.IsActive || one.IsInsideDorm);
}
