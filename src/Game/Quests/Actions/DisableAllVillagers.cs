using Dunefall.Game.Core.Levels;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.Actions;

public sealed class DisableAllVillagers : GameAction
{
    SceneObject owner = null!;

    /// <summary>Real seconds between the end of the step and the villagers' disappearance.</summary>
    public float delay;

    public override void OnStartAction(SceneObject owner) => this.owner = owner;

    public override void FireAction()
    {
        var villagers = World.actualWorld?.GetAllInChildren<VillagerRoot>() ?? [];
        After(delay, owner, () => villagers.ForEach(static one => one.sceneObject.SetActive(false)));
    }
}
