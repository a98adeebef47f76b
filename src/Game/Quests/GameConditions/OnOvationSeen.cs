using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when the player has seen the village thank the hero. The scene begins as soon as the player isn't
/// busy. If he leaves in the middle, it begins again the next time.</summary>
public sealed class OnOvationSeen : Condition
{
    const float SecondsToReadCard = 3;

    public required Ovation ovation;

    public override void InitCondition(SceneObject owner) =>
        Spotlight.Await(new Act(Rank.Scene)
        {
            delay = SecondsToReadCard, begin = () => ovation.Begin(CompleteCondition),
            waitsForPause = static () => true,
        });
}
