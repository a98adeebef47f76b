using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Gifts.GoldChest;

/// <summary>Makes the player wait between two gold chests. The time in which the game is closed counts, too.</summary>
public sealed class GoldChestSpawnService : IServiceInit
{
    public sealed class SaveData
    {
        public float Time;
        public string TimeStamp = "";
    }

    const string SaveKey = "gold_chest_spawn_data";

    SaveData wait = new() { TimeStamp = "0" };

    /// <summary>Seconds until the next chest can appear. If this is negative, the wait is over.</summary>
    public float Cooldown
    {
        get
        {
            float passed = StringUtilities.SecondsPassedFromTimestamp(wait.TimeStamp);
            // If the device's clock was set back, the wait begins again, so that nobody waits longer than that.
            if (passed < 0)
            {
                wait.TimeStamp = StringUtilities.GetTimestampString();
                passed = 0;
            }
            return wait.Time - passed;
        }
    }

    public bool IsReady => Cooldown <= 0;

    public void Init()
    {
        if (SaveService.GetExternalSaveData(SaveKey, out SaveData? saved))
            wait = saved;
    }

    public void RunCooldown(float seconds)
    {
        wait = new SaveData { Time = seconds, TimeStamp = StringUtilities.GetTimestampString() };
        SaveService.SetExternalSaveData(SaveKey, wait);
    }
}
