using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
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

/// <summary>Lends the hero a thing for a film. How long, how often and from how near it is offered stands in the
/// item.</summary>
public sealed class EquipRV : Component
{
    const float SecondsToAppear = 0.55f;

    public required EquipmentItemSerialized equipItem;

    /// <summary>He holds it up before he uses it.</summary>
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

    /// <summary>The film has paid.</summary>
    public void ClaimAdButton_OnClick()
    {
        ReceiveReward();
        UISounds.Instance?.PlayClaimSound();
    }

    /// <summary>He has it before he is happy about it: the game may end meanwhile.</summary>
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
