using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Quests.Conditions;

/// <summary>Reached if all listed treasures have been found, no matter on which journeys. Checked only when the step
/// begins, which is after every journey.</summary>
public sealed class IsTreasuresComplete : Condition, IConditionProgressCount,
    IConditionPlace
{
    public required ExpeditionTreasureType[] threasures;
    public Transform? tutorTarget;

    /// <summary>The destination to which the story sends the hero for them.</summary>
    public required ExpeditionData journey;

    /// <summary>The whole village welcomes what the hero brings home.</summary>
    public override bool IsAnnounced => true;

    public int currentCount { get; private set; }
    public int maxCount => threasures.Length;

    public override void InitCondition(SceneObject owner)
    {
        foreach (var treasure in threasures)
            treasure.AskFor();
        currentCount = Array.FindAll(threasures, static one => one.IsComplete).Length;
        Progress = maxCount == 0 ? 0 : (float)currentCount / maxCount;
        if (currentCount == maxCount)
            CompleteCondition();
    }

    /// <summary>Also ends the journey and puts what it brings into the hero's bag.</summary>
    public override void ForceCompleteCondition()
    {
        foreach (var treasure in threasures)
        {
            if (treasure.IsComplete)
                continue;
            journey.Skip(treasure);
            if (treasure.item is { } item)
                Node.GetExternal<CharacterInventory>()?.Collection.Add(item, 1);
        }
        UIManager.GetModule<UIExpedition>()?.ResetTutorial();
        base.ForceCompleteCondition();
    }

    public Place? Place => tutorTarget is null ? null : new(tutorTarget) { IsExact = true };
}
