using Dunefall.Engine.Animation;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Puts a tool that the hero owns into his hand. <see cref="Player_ExecuteEqupment"/> gives him the previous
/// one back.</summary>
public class Player_SetEqupment : GameAction
{
    protected CharacterEquipment? equipment;
    Animator? animator;

    public required EquipmentItem item;

    /// <summary>Name of a parameter of the hero's animator that is set together with the tool.</summary>
    public string? animatorParameterName;
    public bool animatorParameterState = true;

    public override void OnAwakeAction(SceneObject owner)
    {
        equipment = Node.GetExternal<CharacterEquipment>();
        animator = equipment?.GetInChildren<Animator>();
    }

    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction()
    {
        Wear();
        if (animatorParameterName is not null)
            animator?.SetBool(animatorParameterName, animatorParameterState);
    }

    protected virtual void Wear()
    {
        if (Node.GetExternal<CharacterInventory>()?.Collection.GetSlot(item, out EquipmentItemSlot? slot) == true)
            equipment?.PushEquipment(slot!);
    }
}
