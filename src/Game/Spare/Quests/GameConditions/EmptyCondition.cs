using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Spare.Quests.GameConditions;

/// <summary>A goal that is never reached, for a step at which the story ends.</summary>
public sealed class EmptyCondition : Condition;
