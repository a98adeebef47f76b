using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>The village has thanked the hero. It begins as soon as the player rests, and again for whoever left in the
/// middle.</summary>
public sealed class OnOvationSeen : Condition
{
    const float SecondsToReadCard = 3;

    public required Ovation ovation;

    public override void InitCondition(SceneObject owner) =>
        ovation.DelayCall(SecondsToReadCard, () => QuietMoment.Await(() => ovation.Begin(CompleteCondition)));
}
