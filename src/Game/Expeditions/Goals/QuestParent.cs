using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Counts the steps of a journey, for the map.</summary>
public sealed class QuestParent : Component
{
    /// <summary>Objects with these names, and everything below them, don't count as steps.</summary>
    static readonly string[] others = ["Actions", "Unuseable", "Misc"];

    /// <summary>Raised with the number of steps and how many of them are done.</summary>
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
