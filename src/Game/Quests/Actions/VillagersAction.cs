using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.Actions;

/// Concerns everybody who lives in this place when the step begins.
public abstract class VillagersAction : GameAction
{
    protected List<VillagerState> Villagers { get; private set; } = [];

    /// Also those who are still to come.
    protected virtual bool ConcernsNewcomers => false;

    public override void OnStartAction(SceneObject owner) => Villagers = World.actualWorld?.GetAllInChildren<VillagerState>(ConcernsNewcomers) ?? [];
}
