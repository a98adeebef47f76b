using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>Knows whether each kind of gift is available, in use or not back yet. This is the same in all
/// scenes.</summary>
public sealed partial class GameplayRewardsService : Component
{
    const string SaveKey = "gameplay-rewards-service-{0}";

    double timeOnPause;
    double playedOnPause;

    public Dictionary<GameplayRewardType, GameplayRewardData> allRewards { get; } = [];

    protected override void OnCreate()
    {
        SaveServicePrefs.onSaveCallback += Save;
        Application.PauseChanged += OnPause;
    }

    protected override void OnDestroy()
    {
        SaveServicePrefs.onSaveCallback -= Save;
        Application.PauseChanged -= OnPause;
        foreach (var data in allRewards.Values)
            data.StopCooldown();
    }

    public GameplayRewardData GetSharedData(GameplayRewardType type)
    {
        if (allRewards.TryGetValue(type, out var known))
            return known;
        var data = allRewards[type] = new GameplayRewardData(type);
        if (SaveService.GetExternalSaveData(KeyOf(type), out GameplayRewardData.SaveStruct? saved))
            data.Read(saved);
        return data;
    }

    public void AddReward(GameplayReward reward) => GetSharedData(reward.Type).Rewards.Add(reward);

    void Save()
    {
        foreach (var (type, data) in allRewards)
            SaveService.SetExternalSaveData(KeyOf(type), data.Write());
    }

    /// <summary>Shortens the wait for gifts by the time in which the game was put away and stood still. If the device's
    /// clock was set back in the meantime, nobody has to wait longer.</summary>
    void OnPause(bool isPaused)
    {
        if (isPaused)
        {
            timeOnPause = StringUtilities.GetTimestamp();
            playedOnPause = GameTime.time;
            return;
        }
        float away = MathF.Max(0,
            StringUtilities.SecondsPassedFromTimestamp(timeOnPause) - (float)(GameTime.time - playedOnPause));
        foreach (var data in allRewards.Values)
            data.PassCooldown(away);
    }

    static string KeyOf(GameplayRewardType type) => string.Format(SaveKey, type);
}
