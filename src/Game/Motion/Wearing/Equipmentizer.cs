using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Wearing;

/// <summary>Puts clothes on a character: the person view on its own object moves with the wearer's bones of the same
/// names.</summary>
public sealed class Equipmentizer : Component
{
    /// <summary>Whom they fit from the start.</summary>
    public bool autoEquip;
    public PeopleView? autoTarget;

    protected override void OnStart()
    {
        if (autoEquip && autoTarget != null)
            Equip(autoTarget!);
    }

    public void Equip(PeopleView TargetMeshRenderer)
    {
        var clothes = Get<PeopleView>()!;
        var body = Model.Find(TargetMeshRenderer.model, this).Skeleton;
        foreach (string bone in Model.Find(clothes.model, this).Skeleton.Bones)
            if (body.Find(bone) < 0)
                Log.Message($"Unable to map bone \"{bone}\" to target skeleton.", this);
        clothes.MoveWith(TargetMeshRenderer);
    }
}
