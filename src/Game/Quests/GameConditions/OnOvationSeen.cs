using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when the player has seen the village thank the hero. The scene begins once the player has read the
/// card of the step and isn't busy. If he leaves in the middle, it begins again the next time.</summary>
public sealed class OnOvationSeen : Condition
{
    public required Ovation ovation;

    Act Scene => field ??= new(Rank.Scene, () => ovation.Begin(CompleteCondition))
    {
        waitsForPause = static () => true,
    };

    public override void Update()
    {
        if (UIManager.GetModule<UIQuestInfo>() is { IsRead: true })
            Spotlight.Await(Scene);
    }
}
