using System;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Monetisation.Purchases;

namespace Dunefall.Game.Monetisation.Vip;

/// Ends VIP when its time is over, also while the game is closed.
public sealed class VipCustomTimerService : IServiceInit
{
    const string SaveKey = "vip_timestamp";

    /// When VIP ends; empty without it.
    string timestamp = "";

    public required PurchasesConfig config;

    public bool IsRunning => timestamp != "";
    public float SecondsLeft => MathF.Abs(StringUtilities.SecondsPassedFromTimestamp(timestamp));

    public void Init()
    {
        timestamp = SaveServicePrefs.GetString(SaveKey);
        // A clock that was set back gives no more than was bought.
        if (IsRunning && -StringUtilities.SecondsPassedFromTimestamp(timestamp) > config.VipDurationSeconds + 1)
            RunTimer(config.VipDurationSeconds);
        TickService.instance.onUpdate += EndInTime;
    }

    /// From now on; what was left before doesn't count.
    public void RunTimer(int seconds)
    {
        timestamp = StringUtilities.GetTimestampString(seconds);
        SaveServicePrefs.SetString(SaveKey, timestamp);
    }

    void EndInTime()
    {
        if (!IsRunning || StringUtilities.SecondsPassedFromTimestamp(timestamp) < 0)
            return;
        Log.Message("Time passed, Disable VIP");
        timestamp = "";
        SaveServicePrefs.SetString(SaveKey, "");
        IAPHandler.DisableVIP(save: true);
    }
}
