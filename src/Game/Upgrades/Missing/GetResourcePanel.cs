using System;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Prices;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>A thing that is missing. It can be searched for; a film gives a fixed amount of it, gems exactly what is missing. What comes
/// into the bag by itself counts as well.</summary>
public sealed class GetResourcePanel : Component
{
    const float SecondsToCount = 0.35f;

    CharacterInventoryCollection bag = null!;
    int amount, shown;

    /// <summary>Its picture, and "9/15".</summary>
    public required UIResourceSlot resource;
    public required GetResourceSlot videoSlot, gemsSlot;

    /// <summary>In their place when it is enough.</summary>
    public required SceneObject tick;

    /// <summary>It is enough now.</summary>
    public event Action? onComplete;

    bool IsComplete => bag.GetAmount(Item) >= amount;

    InventoryElement Item => resource.Info!.item!;

    protected override void OnCreate() => bag = DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection)!;
    protected override void OnEnable() => bag.OnChanged += Follow;
    protected override void OnDisable() => bag.OnChanged -= Follow;

    public void Init(InventoryElement item, int amount)
    {
        this.amount = amount;
        resource.SetInfo(new() { key = item.name, icon = item.DefaultIcon, item = item, colorText = Palette.Plum }, useFormat: false);
        shown = bag.GetAmount(item);
        Write(shown);
        videoSlot.SetNeedTrackRewardOffer();
        gemsSlot.SetNeedTrackRewardOffer();
        UpdateData();
    }

    /// <summary>What is complete stays, and nobody sells more of it.</summary>
    void UpdateData()
    {
        bool isComplete = IsComplete;
        videoSlot.sceneObject.SetActive(!isComplete);
        gemsSlot.sceneObject.SetActive(!isComplete);
        resource.whenLacking?.SetActive(!isComplete);
        tick.SetActive(isComplete);
        if (isComplete)
            return;
        videoSlot.InitOrUpdate(Item, RootDatabase.Get<GemsCurrencyConfig>()!.GetElementVideoCount(Item));
        gemsSlot.InitOrUpdate(Item, amount - bag.GetAmount(Item));
    }

    void Follow()
    {
        int from = shown;
        shown = bag.GetAmount(Item);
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

    void Write(int owned) => resource.countText.text = GetResourceSlot.Tell(owned, amount);
}
