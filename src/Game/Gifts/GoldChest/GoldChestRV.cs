using System;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.View;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Gifts.GoldChest;

/// <summary>A gold chest that appears now and then where the hero comes by. For a film it opens and rains coins; the
/// better his pickaxe, the more.</summary>
public sealed class GoldChestRV : Component
{
    const float SecondsToAppear = 0.35f;
    const float SecondsOpen = 3;
    const float SecondsUntilCoins = 0.25f;

    GoldChestSpawnService spawning = null!;
    PromisedCoins promised = null!;
    CharacterInventoryCollection bag = null!;
    bool isOpen;

    public required GoldChestConfig config;
    public required CommonItem coin;
    public required EquipmentItem pickaxe;
    public required GameplayReward reward;

    /// <summary>What is seen of it, and what is offered over it.</summary>
    public required SceneObject view;
    public required SceneObject ui;
    public required Animator animator;
    public required ParticleEffect fxOpen;
    public required ShowComponent showChestRadius;
    public required ShowComponent showPopupRadius;
    public required Label countLabel;
    public required ChestDrop chestDrop;
    public required GoldenChestAnimations cameraChecker;
    public AudioClip? chestAppear;
    public float SpatialBlend;
    public AudioGroup mixerGroup = AudioGroup.Sfx;

    /// <summary>Coins.</summary>
    public int Amount
    {
        get
        {
            int level = bag.GetSlot(pickaxe, out EquipmentItemSlot? slot) ? slot.TierLevel + 1 : 0;
            return config.LevelsData[Math.Clamp(level, 0, config.LevelsData.Length - 1)].Count;
        }
    }

    protected override void OnCreate()
    {
        view.SetActive(false);
        ui.SetActive(false);
        if (!config.Enabled)
        {
            sceneObject.SetActive(false);
            return;
        }
        (spawning, promised) = (DiNodeExternal.Get<GoldChestSpawnService>()!, DiNodeExternal.Get<PromisedCoins>()!);
        chestDrop.onThrown += promised.Take;
        bag = DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection)!;
        (showChestRadius.PlayerDistance, showPopupRadius.PlayerDistance) =
            (config.ShowChestRadius, config.ShowPopupRadius);
        reward.cooldown = config.Cooldown;
        showPopupRadius.onShow += () => countLabel.text = $"+{Amount}";
    }

    /// <summary>Not while the last film is too short ago.</summary>
    public void TrySpawn()
    {
        if (view.ActiveSelf || !spawning.IsReady || !config.Enabled || reward.SharedData.IsCooldown)
            return;
        isOpen = false;
        ui.SetActive(true);
        view.SetActive(true);
        Tweening.KillOf(view.transform);
        view.transform.LocalScale = default;
        view.transform.TweenScale(1, SecondsToAppear).SetEase(Ease.OutBack);
        spawning.RunCooldown(config.SpawnCooldown);
        animator.CrossFade("idle", 0.25f);
        if (chestAppear is not null)
            PassingSound.Play(chestAppear, transform.Position, spatialBlend: SpatialBlend, group: mixerGroup);
    }

    /// <summary>The film has paid.</summary>
    public void ReceiveReward()
    {
        if (isOpen)
            return;
        isOpen = true;
        reward.Use();
        chestDrop.sceneObject.SetActive(true);
        promised.Add(Amount);
        chestDrop.Drop(coin, Amount, SecondsUntilCoins);
        animator.CrossFade("open", 0.15f);
        fxOpen.sceneObject.SetActive(true);
        fxOpen.Play();
    }

    public void Hide()
    {
        ui.SetActive(false);
        if (!view.ActiveSelf)
            return;
        Tweening.KillOf(view.transform);
        view.transform.TweenScale(0, SecondsToAppear).SetEase(Ease.InBack).SetDelay(SecondsOpen).OnStart(Close)
            .OnComplete(() => view.SetActive(false));
    }

    void Close()
    {
        fxOpen.sceneObject.SetActive(false);
        animator.CrossFade("afk", 0.15f);
        if (cameraChecker.IsInCameraView())
            UISounds.Instance?.PlayChestDisappearSound(view.transform.Position);
    }
}
