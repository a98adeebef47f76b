using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.View;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>Lends the hero a tool or a vehicle if the player watches a film. The item itself says how long the hero may
/// use it, how soon it is offered again, and how close he has to come.</summary>
public sealed class EquipRV : Component
{
    const float SecondsToAppear = 0.55f;

    public required EquipmentItemSerialized equipItem;

    /// <summary>Lets the hero hold up the thing before he uses it.</summary>
    public bool playPlayerPickupAnimation;
    public required Transform view;
    public required ShowComponent showPopupComponent;
    public required GameplayReward reward;
    public ItemIdleAnimation idleAnim = new();

    public EquipmentItem EquipmentItem => equipItem.Item;

    protected override void OnCreate()
    {
        if (Magnitude(VariableMagnitude.PickUpDiactivate) > 0.5f)
        {
            sceneObject.SetActive(false);
            return;
        }
        reward.OnGetCooldown += ReadCooldown;
        reward.OnGetDuration += ReadDuration;
        ReadCooldown();
        ReadDuration();
        showPopupComponent.PlayerDistance = Magnitude(VariableMagnitude.GameplayReward_ShowPopupRadius);
        idleAnim.Play(view);
    }

    /// <summary>Called when the player has watched the film.</summary>
    public void ClaimAdButton_OnClick()
    {
        ReceiveReward();
        UISounds.Instance?.PlayClaimSound();
    }

    /// <summary>Gives the thing to the hero before he celebrates it, so that it isn't lost if the game ends during the
    /// animation.</summary>
    public void ReceiveReward()
    {
        var player = DiNodeExternal.Get<PlayerRoot>()!;
        reward.Use();
        equipItem.AddSlot(player.GetInChildren<CharacterInventory>()!.Collection, player.GetInParents<IDiNode>());
        if (playPlayerPickupAnimation)
            player.GetInChildren<CharacterPickupAnimation>()?.PlayAnimation(EquipmentItem, null);
    }

    public void Show()
    {
        if (sceneObject.ActiveSelf)
            return;
        sceneObject.SetActive(true);
        transform.LocalScale = default;
        transform.TweenScale(1, SecondsToAppear).SetEase(Ease.OutBack);
    }

    void ReadCooldown() => reward.cooldown = Magnitude(VariableMagnitude.GameplayReward_Cooldown);
    void ReadDuration() => reward.duration = Magnitude(VariableMagnitude.GameplayReward_EffectDuration);
    float Magnitude(VariableMagnitude magnitude) => EquipmentItem.GetMagnitude(0, magnitude);
}
