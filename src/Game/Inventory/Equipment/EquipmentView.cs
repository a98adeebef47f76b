using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Wearing;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Shows an item on a character's body.</summary>
public sealed class EquipmentView(EquipmentItem item, Transform holder)
{
    const float SecondsToAppear = 0.2f;
    const float SecondsToVanish = 0.15f;

    public EquipmentItem Data => item;

    /// <summary>The object that shows the item, or null while it is hidden.</summary>
    public SceneObject? View { get; private set; }

    public void CreateView(Template template)
    {
        View?.Destroy();
        View = template.Spawn(holder);
        View.transform.LocalPosition = View.transform.LocalScale = Vector3.Zero;
        View.transform.TweenScale(1, SecondsToAppear).SetEase(Ease.OutBack);
        if (holder.Get<PeopleView>() is { } body)
            Dress(body, View);
    }

    /// <summary>Lets a garment follow each movement of the body.</summary>
    void Dress(PeopleView body, SceneObject garment)
    {
        if (garment.GetInChildren<Equipmentizer>() is { } fitting)
            fitting.Equip(body);
        else
            Log.Error($"{item.name} can't follow the body, because its model has no {nameof(Equipmentizer)}", item);
    }

    public void SetActive(bool isActive) => View?.SetActive(isActive);

    public void DestroyView()
    {
        if (View is not { } going)
            return;
        View = null;
        Tweening.KillOf(going.transform);
        going.transform.TweenScale(0, SecondsToVanish).OnComplete(() => going.Destroy());
    }
}
