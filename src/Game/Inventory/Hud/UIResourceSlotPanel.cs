using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>Shows how many pieces of an item the hero has. The panel bounces when the number changes, and disappears
/// when there are none left.</summary>
public sealed class UIResourceSlotPanel : Component
{
    CharacterInventoryCollection? collection;

    public required Image resourceIcon;
    public required Label resourceCount;

    /// <summary>The highlight behind the panel, visible while the item matters.</summary>
    public required SceneObject backSelect;

    public event Action? onSlotRemoved;

    public CommonItem element { get; private set; } = null!;

    protected override void OnDestroy()
    {
        if (collection is not null)
            collection.OnSlotChanged -= Follow;
    }

    public void InitPanel(CharacterInventoryCollection inventory, CommonItem item)
    {
        collection = inventory;
        element = item;
        resourceIcon.sprite = item.icon;
        backSelect.SetActive(false);
        Show(collection.GetAmount(item));
        collection.OnSlotChanged += Follow;
    }

    public void EnableSelect(bool isSelected)
    {
        if (isSelected == backSelect.ActiveSelf)
            return;
        Tweening.KillOf(backSelect.transform);
        backSelect.SetActive(isSelected);
        backSelect.transform.LocalScale = Vector3.One;
        if (isSelected)
            backSelect.transform.TweenScale(new Vector3(1.1f, 1.2f, 1.1f), 0.15f).SetEase(Ease.OutBack);
    }

    void Follow(ChangeArgs change)
    {
        if (ReferenceEquals(change.element, element))
            Show(change.newAmount);
    }

    void Show(int amount)
    {
        if (amount < 1)
        {
            onSlotRemoved?.Invoke();
            sceneObject.Destroy();
            return;
        }
        resourceCount.text = amount.ToString();
        Bounce(transform, 1.05f);
        Bounce(resourceIcon.transform, 1.18f);
    }

    static void Bounce(Transform it, float size)
    {
        Tweening.KillOf(it);
        it.LocalScale = Vector3.One;
        new Sequence(it).Append(it.TweenScale(size, 0.15f).SetEase(Ease.OutBack))
            .Append(it.TweenScale(1, 0.1f).SetEase(Ease.Linear));
    }
}
