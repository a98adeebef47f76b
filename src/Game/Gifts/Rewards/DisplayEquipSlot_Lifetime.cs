using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Tools;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>Shows on the tile of a lent thing how long the hero can still use it.</summary>
public sealed class DisplayEquipSlot_Lifetime : Component
{
    GameplayAttributes Attributes =>
        field ??= DiNodeExternal.Get<PlayerRoot>()!.GetInChildren<GameplayAttributes>(includeInactive: true)!;
    UIDisplayEquipSlot Tile => field ??= Get<UIDisplayEquipSlot>()!;

    RewardEquipmentItemLifetime? lifetime;
    float whole;
    int shownSeconds;

    /// <summary>A bar that becomes empty as the time passes.</summary>
    public required Image energyBar;
    public required Label timerLabel;

    protected override void OnEnable()
    {
        lifetime = null;
        whole = 0;
        shownSeconds = -1;
    }

    protected override void LateUpdate()
    {
        lifetime ??= FindLifetime();
        if (lifetime is null)
            return;
        float left = MathF.Max(0, lifetime.ReminedTime);
        whole = MathF.Max(whole, left);
        energyBar.fillAmount = whole > 0 ? left / whole : 0;
        int seconds = (int)MathF.Ceiling(left);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        timerLabel.text = TimeStaticService.FormatClock(seconds);
    }

    RewardEquipmentItemLifetime? FindLifetime()
    {
        var item = Tile.EquipmentItem;
        return Attributes.FindEffect<RewardEquipmentItemLifetime>(one => ReferenceEquals(one.source, item));
    }
}
