using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Nothing reaches it: the story rests here.</summary>
public sealed class EmptyCondition : Condition;
