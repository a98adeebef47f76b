using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Wearing;

/// <summary>Puts a garment on a character. The garment is the <see cref="PeopleView"/> on this component's object, and
/// it moves with those bones of the character that have the same names.</summary>
public sealed class Equipmentizer : Component
{
    /// <summary>Puts the garment on <see cref="autoTarget"/> as soon as the figure is created.</summary>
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
