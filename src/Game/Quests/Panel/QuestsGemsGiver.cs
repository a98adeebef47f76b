using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.UI;
using Dunefall.Game.Core.UserLayer;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Quests.Panel;

/// Pays the gems of each finished step.
public sealed class QuestsGemsGiver : Component
{
    const float SecondsToCount = 0.5f;

    UIGemsGiveAnimation? giveAnimation;

    public required QuestsGemsConfig config;
    public required ValidatorsSequence sequence;

    protected override void OnCreate()
    {
        if (Plovex.gameConfig.disable_IAP == 1)
            return;
        giveAnimation = UIManager.GetModule<UIGemsGiveAnimation>();
        sequence.OnQuestComplete += Pay;
        Application.Quitting += SaveFlyingGems;
    }

    protected override void OnDestroy()
    {
        sequence.OnQuestComplete -= Pay;
        Application.Quitting -= SaveFlyingGems;
        giveAnimation?.GiveGemsCallback();
    }

    /// The entry of a step is the one behind its own.
    void Pay()
    {
        if (sequence.CurrentID >= config.QuestsData.Count || config.QuestsData[sequence.CurrentID].GemsCount is not (> 0 and var count))
            return;
        giveAnimation?.PlayAnimation(count, () => User.GetData().AddMoneys(count, MoneyType.HardCurrency, animateTime: SecondsToCount, place: "quest_completed"));
    }

    /// The step counts as done already, and nobody would pay it again.
    void SaveFlyingGems()
    {
        if (giveAnimation is null || !giveAnimation.IsOwing)
            return;
        giveAnimation.GiveGemsCallback();
        User.GetData().SaveData();
    }
}
