using Dunefall.Engine.Animation;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>The vacuum gun. It tells the character's animator when it is in hand.</summary>
public sealed class VacuumCleanerTool : EquipmentItem
{
    public string animKeyToolID = "vacuum";

    public override void Activate(SceneObject source) => Hold(source, true);
    public override void Deactivate(SceneObject source) => Hold(source, false);

    void Hold(SceneObject owner, bool isHeld) =>
        owner.GetInParents<IDiNode>()?.Get<Animator>()?.SetBool(animKeyToolID, isHeld);
}
