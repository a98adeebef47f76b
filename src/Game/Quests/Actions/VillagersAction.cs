using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Concerns everybody who lives in this place when the step begins.</summary>
public abstract class VillagersAction : GameAction
{
    protected List<VillagerState> Villagers { get; private set; } = [];

    /// <summary>Also those who are still to come.</summary>
    protected virtual bool ConcernsNewcomers => false;

    public override void OnStartAction(SceneObject owner) =>
        Villagers = World.actualWorld?.GetAllInChildren<VillagerState>(ConcernsNewcomers) ?? [];
}
