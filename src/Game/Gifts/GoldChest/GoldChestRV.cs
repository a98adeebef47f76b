using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.View;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Gifts.GoldChest;

/// <summary>A gold chest that sometimes appears when the hero comes near. If the player watches a film, the chest opens
/// and throws out coins. A better pickaxe earns more of them.</summary>
public sealed class GoldChestRV : Component
{
    const float SecondsToAppear = 0.35f;
    const float SecondsOpen = 3;
    const float SecondsUntilCoins = 0.25f;

    GoldChestSpawnService Spawning => field ??= DiNodeExternal.Get<GoldChestSpawnService>()!;
    PromisedCoins Promised => field ??= DiNodeExternal.Get<PromisedCoins>()!;
    CharacterInventoryCollection Bag =>
        field ??= DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection)!;

    bool isOpen;
    int? shownAmount;

    /// <summary>Whether the hero has come near, and a chest may still appear because of that.</summary>
    bool isDue;

    public required GoldChestConfig config;
    public required CommonItem coin;
    public required EquipmentItem pickaxe;
    public required GameplayReward reward;

    /// <summary>The visible part of the chest.</summary>
    public required SceneObject view;

    /// <summary>The ground that the chest takes up.</summary>
    public required NavigationObstacle ground;

    /// <summary>The offer above the chest.</summary>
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

    /// <summary>Number of coins in the chest.</summary>
    public int Amount
    {
        get
        {
            int level = Bag.GetSlot(pickaxe, out EquipmentItemSlot? slot) ? slot.TierLevel + 1 : 0;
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
        chestDrop.onThrown += Promised.Take;
        showChestRadius.PlayerDistance = config.ShowChestRadius;
        showPopupRadius.PlayerDistance = config.ShowPopupRadius;
        showChestRadius.onShow += () => isDue = true;
        showChestRadius.onHide += () => isDue = false;
        reward.cooldown = config.Cooldown;
    }

    protected override void Update()
    {
        if (shownAmount != Amount)
            countLabel.text = $"+{shownAmount = Amount}";
        if (!isDue || !RoomToAppear.For(ground, reach: config.ShowPopupRadius))
            return;
        isDue = false;
        TrySpawn();
    }

    /// <summary>Shows the chest, unless it is already there or the player still has to wait for the next chest or
    /// film.</summary>
    public void TrySpawn()
    {
        if (view.ActiveSelf || !Spawning.IsReady || !config.Enabled || reward.SharedData.IsCooldown)
            return;
        isOpen = false;
        ui.SetActive(true);
        view.SetActive(true);
        Tweening.KillOf(view.transform);
        view.transform.LocalScale = default;
        view.transform.TweenScale(1, SecondsToAppear).SetEase(Ease.OutBack);
        Spawning.RunCooldown(config.SpawnCooldown);
        animator.CrossFade("idle", 0.25f);
        if (chestAppear is not null)
            PassingSound.Play(chestAppear, transform.Position, spatialBlend: SpatialBlend, group: mixerGroup);
    }

    /// <summary>Called when the player has watched the film. Opens the chest.</summary>
    public void ReceiveReward()
    {
        if (isOpen)
            return;
        isOpen = true;
        reward.Use();
        chestDrop.sceneObject.SetActive(true);
        Promised.Add(Amount);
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
            .OnComplete(() =>
            {
                view.SetActive(false);
                // The next chest asks for room in its full size.
                view.transform.LocalScale = Vector3.One;
            });
    }

    void Close()
    {
        fxOpen.sceneObject.SetActive(false);
        animator.CrossFade("afk", 0.15f);
        if (cameraChecker.IsInCameraView())
            UISounds.Instance?.PlayChestDisappearSound(view.transform.Position);
    }
}
