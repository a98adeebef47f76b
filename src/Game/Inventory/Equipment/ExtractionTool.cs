using Dunefall.Engine.Animation;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A tool to strike with. The character's animations know by its number how it is held and swung.</summary>
public sealed class ExtractionTool : EquipmentItem
{
    public string animKeyToolID = "tool_id";

    /// <summary>Above 0.</summary>
    public required int id;

    public override void Activate(SceneObject source) => Hold(source, id);
    public override void Deactivate(SceneObject source) => Hold(source, 0);

    void Hold(SceneObject owner, int tool) =>
        owner.GetInParents<IDiNode>()?.Get<Animator>()?.SetInt(animKeyToolID, tool);
}
