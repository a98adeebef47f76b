using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// Nothing reaches it: the story rests here.
public sealed class EmptyCondition : Condition;
