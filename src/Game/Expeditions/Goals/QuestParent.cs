using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Counts the steps of a visit for the map.</summary>
public sealed class QuestParent : Component
{
    /// <summary>What is called so, or stands below it, is no step.</summary>
    static readonly string[] others = ["Actions", "Unuseable", "Misc"];

    /// <summary>How many there are, and how many are done.</summary>
    public event Action<int, int>? onUpdate;

    public int CountQuests { get; private set; }
    public int CountCompleteQuests { get; private set; }

    protected override void OnStart()
    {
        UpdateInfo();
        onUpdate?.Invoke(CountQuests, CountCompleteQuests);
    }

    public void UpdateInfo()
    {
        CountQuests = CountCompleteQuests = 0;
        foreach (var step in GetAllInChildren<ConditionValidator>(includeInactive: true))
        {
            if (!IsStep(step.sceneObject))
                continue;
            CountQuests++;
            if (step.IsDone)
                CountCompleteQuests++;
            else
                step.onValidated += CountCompletion;
        }
    }

    void CountCompletion() => onUpdate?.Invoke(CountQuests, ++CountCompleteQuests);

    static bool IsStep(SceneObject? one)
    {
        for (; one is not null; one = one.Parent)
            if (Array.IndexOf(others, one.name) >= 0)
                return false;
        return true;
    }
}
