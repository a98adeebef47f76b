using System.Globalization;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Purchases;

namespace Dunefall.Game.Monetisation.Vip;

/// <summary>Ends VIP when its time is over. The time also passes while the game is closed.</summary>
public sealed class VipCustomTimerService : IServiceInit
{
    const string SaveKey = "vip_timestamp";
    const string LengthKey = "vip_seconds";

    /// <summary>Time at which VIP ends, in seconds since 1970. 0 without VIP.</summary>
    double end;

    /// <summary>Seconds for which the player got VIP. A table may have changed the duration for others since
    /// then.</summary>
    int length;

    public bool IsRunning => end != 0;
    public float SecondsLeft => MathF.Abs(StringUtilities.SecondsPassedFromTimestamp(end));

    /// <summary>The time that is left besides whole days, such as "2h:5m:7s". Empty without VIP.</summary>
    public string timer => IsRunning ? TimeStaticService.FormatTime(SecondsLeft) : "";

    public void Init()
    {
        _ = double.TryParse(SaveServicePrefs.GetString(SaveKey), CultureInfo.InvariantCulture, out end);
        // Saves of earlier versions don't say how long VIP lasts.
        length = SaveServicePrefs.ReadInt(LengthKey, int.MaxValue);
        TickService.instance.onUpdate += EndInTime;
        UIManager.GetModule<UIVipStatus>()?.Init(this);
    }

    /// <summary>Starts the time of VIP anew. Any time that was left before is lost.</summary>
    public void RunTimer(int seconds)
    {
        length = seconds;
        end = StringUtilities.GetTimestamp(seconds);
        SaveServicePrefs.SetInt(LengthKey, seconds);
        SaveServicePrefs.SetString(SaveKey, StringUtilities.GetTimestampString(seconds));
    }

    void EndInTime()
    {
        if (!IsRunning)
            return;
        float passed = StringUtilities.SecondsPassedFromTimestamp(end);
        // The player has set the clock back. That mustn't give him more time than he has bought.
        if (passed < -length - 1)
            RunTimer(length);
        if (passed < 0)
            return;
        Log.Message("Time passed, Disable VIP");
        end = 0;
        SaveServicePrefs.SetString(SaveKey, "");
        IAPHandler.DisableVIP(save: true);
    }
}
