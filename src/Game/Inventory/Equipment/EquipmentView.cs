using Dunefall.Engine.Tweens;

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
