using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Quests.Gems;

/// <summary>Pays the player the gems of each finished step.</summary>
public sealed class QuestsGemsGiver : Component
{
    /// <summary>Saves the gems that are still flying to the counter. Their step is already saved as done, so if the
    /// game ends now, the next session pays them.</summary>
    const string OwedKey = "owed_quest_gems";
    const float SecondsToCount = 0.5f;

    UIGemsGiveAnimation? giveAnimation;

    public required QuestsGemsConfig config;
    public required ValidatorsSequence sequence;

    protected override void OnCreate()
    {
        if (Plovex.gameConfig.IsShopClosed)
            return;
        if (SaveServicePrefs.ReadInt(OwedKey) is > 0 and var owed)
            Give(owed);
        giveAnimation = UIManager.GetModule<UIGemsGiveAnimation>();
        sequence.OnQuestComplete += Pay;
    }

    protected override void OnDestroy()
    {
        sequence.OnQuestComplete -= Pay;
        giveAnimation?.GiveGemsCallback();
    }

    /// <summary>Pays for the step that has just ended. <c>CurrentID</c> is already one further, and so are the entries
    /// of the config.</summary>
    void Pay()
    {
        if (giveAnimation is null || sequence.CurrentID >= config.QuestsData.Count
            || config.QuestsData[sequence.CurrentID].GemsCount is not (> 0 and var count))
            return;
        giveAnimation.PlayAnimation(count, () => Give(count));
        SaveServicePrefs.SetInt(OwedKey, count);
    }

    static void Give(int count)
    {
        SaveServicePrefs.SetInt(OwedKey, 0);
        User.GetData().AddMoneys(count, MoneyType.HardCurrency, animateTime: SecondsToCount, place: "quest_completed");
    }
}
