using Dunefall.Engine.Animation;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A tool for striking, such as a pickaxe. Its number tells the character's animator how to hold and swing
/// it.</summary>
public sealed class ExtractionTool : EquipmentItem
{
    public string animKeyToolID = "tool_id";

    /// <summary>Number of the tool in the animator. It must be above 0, because 0 stands for no tool.</summary>
    public required int id;

    public override void Activate(SceneObject source) => Hold(source, id);
    public override void Deactivate(SceneObject source) => Hold(source, 0);

    void Hold(SceneObject owner, int tool) =>
        owner.GetInParents<IDiNode>()?.Get<Animator>()?.SetInt(animKeyToolID, tool);
}
