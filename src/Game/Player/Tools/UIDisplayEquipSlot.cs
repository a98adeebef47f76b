using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Player.Tools;

/// <summary>The tile of one tool on the screen. A click on it shows the player where the tool is useful. If there is no
/// such place, only its picture moves.</summary>
public sealed class UIDisplayEquipSlot : Component
{
    const float SecondsToGrow = 0.35f;

    EquipmentItemSlot? followed;
    bool isShown;

    public required Image icon;
    public required Label label;
    public required Button button;

    /// <summary>Item whose level the tile shows in place of its own.</summary>
    public EquipmentItem? OverrideLevelInfo;

    /// <summary>Keeps the tile hidden.</summary>
    public bool LockShow;

    /// <summary>Raised when the tile's tool has gained a level.</summary>
    public event Action<EquipmentItemSlot>? OnLevelUp;

    public EquipmentItem EquipmentItem { get; private set; } = null!;

    protected override void OnCreate() => button.onClick += Find;

    protected override void OnEnable() => Show();

    protected override void OnDestroy() => Listen(null);

    public void Show()
    {
        if (isShown || LockShow)
            return;
        isShown = true;
        sceneObject.SetActive(true);
        Tweening.KillOf(transform);
        transform.LocalScale = default;
        transform.TweenScale(1, SecondsToGrow).SetEase(Ease.OutBack);
    }

    public void Hide()
    {
        if (!isShown)
            return;
        isShown = false;
        Tweening.KillOf(transform);
        transform.TweenScale(0, SecondsToGrow).OnComplete(() => sceneObject.SetActive(false));
    }

    /// <summary>Shows or hides the tile without an animation.</summary>
    public void SetActive(bool state)
    {
        Tweening.KillOf(transform);
        isShown = state;
        if (state)
            transform.LocalScale = new(1);
        sceneObject.SetActive(state);
    }

    /// <summary>Shows this tool from now on, and every level that it gains.</summary>
    public void Follow(EquipmentItemSlot slot)
    {
        Listen(slot);
        UpdateInfo(slot.Data, slot.TierLevel);
    }

    public void UpdateInfo(EquipmentItem item, int level)
    {
        EquipmentItem = item;
        icon.sprite = item.GetIcon(level);
        if (OverrideLevelInfo is { } other)
            level = DiNodeExternal.Get<CharacterInventory>()!.Collection.GetSlot(other, out EquipmentItemSlot? slot)
                ? slot.TierLevel
                : 0;
        label.text = LocalizationConfig.GetLocalizationFromKey("lvl", $"lvl {level + 1}");
    }

    void Listen(EquipmentItemSlot? slot)
    {
        followed?.OnLevelUp -= RiseWithIt;
        followed = slot;
        followed?.OnLevelUp += RiseWithIt;
    }

    void RiseWithIt(int level)
    {
        UpdateInfo(EquipmentItem, level);
        OnLevelUp?.Invoke(followed!);
    }

    void Find()
    {
        if (DiNodeExternal.Get<Player_FindResources>()?.FindAndFocusResource(EquipmentItem) != true)
            Refusal.Nod(icon.transform);
    }
}
