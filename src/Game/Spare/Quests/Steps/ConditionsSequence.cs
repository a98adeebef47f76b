/*
 * Polls one condition set at a time, beginning with the first, so at least one must exist.
 * PassValidation moves on to the next set, and after the last it marks the sequence done and
 * raises the event. Only that flag is saved, so an unfinished sequence starts over after loading.
 */
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Spare.Quests.Steps;

/// <summary>Waits for several sets of conditions, one set after another, outside the quest line.</summary>
public sealed class ConditionsSequence : Component, IValidator, ISaveable
{
    public sealed class SaveData
    {
        public bool isDone;
    }

    SaveData data = new();
    int setID;

    public required ConditionArray[] conditionSets;

    /// <summary>Raised when the last set is complete.</summary>
    public event Action? onValidated;

    public bool isDone => data.isDone;
    public SceneObject validatorObject => sceneObject;

    protected override void OnStart()
    {
        if (this.LoadData(out SaveData? saved))
            data = saved;
        conditionSets[0].Init(this);
    }

    protected override void Update() => conditionSets[setID].UpdateConditions();

    public void SetDone() => data.isDone = true;

    public object Save() => data;

    public void OnValidationProgressChanged(float progress) { }

    public void PassValidation()
    {
        // Polling goes on after the end and after loading a finished sequence, so this keeps the
        // event from being raised again.
        if (isDone)
            return;
        if (setID < conditionSets.Length - 1)
        {
            conditionSets[++setID].Init(this);
            return;
        }
        SetDone();
        onValidated?.Invoke();
    }
}
