using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Prices;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>Offers ways to get one missing item: search for it, watch a film for a fixed amount, or pay gems for
/// exactly the missing amount. If finished pieces wait somewhere, collecting them is offered instead. Items that reach
/// the bag in another way count too.</summary>
public sealed class GetResourcePanel : Component
{
    const float SecondsToCount = 0.35f;

    CharacterInventoryCollection Bag =>
        field ??= DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection)!;
    IReadyGoods? goods;
    int amount;
    int shown;
    int ready;

    /// <summary>The item's picture with its count, such as "9/15".</summary>
    public required UIResourceSlot resource;
    public required GetResourceSlot videoSlot;
    public required GetResourceSlot gemsSlot;

    /// <summary>Shows how many finished pieces wait to be collected. While there are any, films and gems aren't
    /// offered.</summary>
    public required GetResourceSlot readySlot;

    /// <summary>Collects the finished pieces.</summary>
    public required Button collectButton;

    /// <summary>Shown in place of all offers once the bag holds enough.</summary>
    public required SceneObject tick;

    /// <summary>Raised when the bag holds enough.</summary>
    public event Action? onComplete;

    /// <summary>Whether finished pieces wait to be collected.</summary>
    public bool IsReady => ready > 0;

    bool IsComplete => Bag.GetAmount(Item) >= amount;

    InventoryElement Item => resource.Info!.item!;

    protected override void OnCreate()
    {
        DiNodeExternal.TryGet(out goods);
        collectButton.onClick += () => goods?.Collect(Item);
    }

    protected override void OnEnable() => Bag.OnChanged += Follow;
    protected override void OnDisable() => Bag.OnChanged -= Follow;

    /// <summary>Updates the offers when pieces are finished while the window is open.</summary>
    protected override void Update()
    {
        if (CountReady() != ready)
            UpdateData();
    }

    public void Init(InventoryElement item, int amount)
    {
        this.amount = amount;
        resource.SetInfo(new() { key = item.name, icon = item.DefaultIcon, item = item, colorText = Palette.Plum },
            useFormat: false);
        resource.Price = amount;
        shown = Bag.GetAmount(item);
        Write(shown);
        videoSlot.SetNeedTrackRewardOffer();
        gemsSlot.SetNeedTrackRewardOffer();
        UpdateData();
    }

    /// <summary>Updates the offers. Once the bag holds enough, nothing more is offered.</summary>
    void UpdateData()
    {
        bool isComplete = IsComplete;
        ready = CountReady();
        videoSlot.sceneObject.SetActive(!isComplete && ready == 0);
        gemsSlot.sceneObject.SetActive(!isComplete && ready == 0);
        readySlot.sceneObject.SetActive(ready > 0);
        resource.whenLacking?.SetActive(!isComplete);
        tick.SetActive(isComplete);
        if (isComplete)
            return;
        readySlot.InitOrUpdate(Item, ready);
        videoSlot.InitOrUpdate(Item, RootDatabase.Get<GemsCurrencyConfig>()!.GetElementVideoCount(Item));
        gemsSlot.InitOrUpdate(Item, amount - Bag.GetAmount(Item));
    }

    void Follow()
    {
        int from = shown;
        shown = Bag.GetAmount(Item);
        if (shown == from)
            return;
        Tweening.KillOf(resource);
        Tweening.To(resource, () => from, value => Write((int)MathF.Round(value)), shown, SecondsToCount);
        var picture = resource.icon.transform;
        Tweening.KillOf(picture);
        picture.LocalScale = Vector3.One;
        picture.TweenPunchScale(new Vector3(0.1f), 1, vibrato: 3);
        UpdateData();
        if (from < amount && IsComplete)
            onComplete?.Invoke();
    }

    int CountReady() => IsComplete ? 0 : goods?.CountReady(Item) ?? 0;

    void Write(int owned) => resource.countText.text = GetResourceSlot.Tell(owned, amount);
}
