using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Spare.Quests.Actions;

public sealed class CloseCraftTable : GameAction
{
    SceneObject owner = null!;

    /// <summary>Real seconds between the end of the step and the closing.</summary>
    public float delay;

    public override void OnStartAction(SceneObject owner) => this.owner = owner;
    public override void FireAction() => After(delay, owner, () => UIManager.GetModule<UICraftTable>()?.Hide());
}
