using System;
using System.Numerics;
using Dunefall.Engine.Interface;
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

/// <summary>A thing that is missing. It can be searched for; a film gives a fixed amount of it, gems exactly what is
/// missing. What is finished already is offered first, and what comes into the bag by itself counts as well.</summary>
public sealed class GetResourcePanel : Component
{
    const float SecondsToCount = 0.35f;

    CharacterInventoryCollection bag = null!;
    IReadyGoods? goods;
    int amount;
    int shown;
    int ready;

    /// <summary>Its picture, and "9/15".</summary>
    public required UIResourceSlot resource;
    public required GetResourceSlot videoSlot;
    public required GetResourceSlot gemsSlot;

    /// <summary>Shown instead of both ways while finished pieces wait to be collected, and the button for
    /// them.</summary>
    public required GetResourceSlot readySlot;
    public required Button collectButton;

    /// <summary>In their place when it is enough.</summary>
    public required SceneObject tick;

    /// <summary>It is enough now.</summary>
    public event Action? onComplete;

    /// <summary>Whether finished pieces wait to be collected.</summary>
    public bool IsReady => ready > 0;

    bool IsComplete => bag.GetAmount(Item) >= amount;

    InventoryElement Item => resource.Info!.item!;

    protected override void OnCreate()
    {
        bag = DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection)!;
        DiNodeExternal.TryGet(out goods);
        collectButton.onClick += () => goods?.Collect(Item);
    }

    protected override void OnEnable() => bag.OnChanged += Follow;
    protected override void OnDisable() => bag.OnChanged -= Follow;

    /// <summary>Follows what is finished while the window is open.</summary>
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

    int CountReady() => IsComplete ? 0 : goods?.CountReady(Item) ?? 0;

    void Write(int owned) => resource.countText.text = GetResourceSlot.Tell(owned, amount);
}
