using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>A goal that is never reached, for a step at which the story ends. Not used by the village yet.</summary>
public sealed class EmptyCondition : Condition;
