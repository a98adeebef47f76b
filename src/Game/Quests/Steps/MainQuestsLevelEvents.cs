using System.Globalization;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Remote;
using Dunefall.Game.Reports;

namespace Dunefall.Game.Quests.Steps;

/// <summary>Reports the steps of the story to analytics as levels 1, 2, 3 …, counted across all scenes. Belongs on the
/// quest line's object.</summary>
public sealed class MainQuestsLevelEvents : Component, ISaveable
{
    public sealed class SaveData
    {
        public int lastStartedID;
        public string lastStartedTag = "";
        public bool questNotCompleted;
    }

    const string SaveKey = "main_quests_sequence";
    const string CounterKey = "Global_event_level_id";

    SaveData last = new();
    IReadOnlyList<ConditionValidator> validators = [];
    ValidatorsSequence? sequence;
    int currentID;

    public List<ConditionValidator> exludeValidators = [];

    /// <summary>Raised with the index of the finished step, just before its end is reported.</summary>
    public event Action<int>? OnFinishTask;

    /// <summary>Number of the next level to report.</summary>
    public static int GlobalEventID => SaveServicePrefs.ReadInt(CounterKey, 1);

    public SaveableKeySource Source => SaveableKeySource.ExternalSave;

    protected override void OnCreate()
    {
        validators = GetAllInChildren<ConditionValidator>(includeInactive: true);
        this.SetKey(SaveKey);
    }

    protected override void OnStart()
    {
        sequence = GetInParents<ValidatorsSequence>();
        if (this.LoadData(out SaveData? saved))
            last = saved;
        if (sequence is null)
            return;
        if (sequence.IsSequenceReady)
            Begin();
        else
            sequence.OnSequenceReady += Begin;
    }

    protected override void OnDestroy() => sequence?.OnSequenceReady -= Begin;

    public object Save() => last;

    void Begin()
    {
        currentID = 0;
        for (int i = 0; i < validators.Count; i++)
            if (validators[i].sceneObject.ActiveSelf)
                currentID = i;
        Track();
    }

    void Track()
    {
        if (currentID >= validators.Count)
            return;
        var step = validators[currentID];
        step.onValidated += Finish;
        if (step.isFirstRun && last.questNotCompleted)
        {
            var open = FindOpen();
            // The last session reported the start of this step just before it ended.
            if (open == step)
                return;
            // Steps that are done on a journey end without being reported here.
            if (open is not { IsDone: true })
                Log.Warning("Found not completed quest, force complete. The report of its end is sent now.", this);
            ReportEnd(open is null ? last.lastStartedTag : TagOf(open));
        }
        StartRoutine(ReportStart(currentID));
    }

    IEnumerator<Wait> ReportStart(int id)
    {
        yield return Wait.Frame;
        var step = validators[id];
        if (exludeValidators.Contains(step) || !step.isFirstRun)
            yield break;
        string tag = TagOf(step);
        Plovex.trackLevelStarted(tag, GlobalEventID, 0, CustomEventsService.GetAllCustomDataJson());
        CustomEventsService.Display($"(ID: {GlobalEventID}) <color=yellow>LEVEL STARTED (Tag: {tag})</color> {Now}");
        last = new SaveData { lastStartedID = id, lastStartedTag = tag, questNotCompleted = true };
    }

    void Finish()
    {
        validators[currentID].onValidated -= Finish;
        OnFinishTask?.Invoke(currentID);
        if (!exludeValidators.Contains(validators[currentID]))
            ReportEnd(TagOf(validators[currentID]));
        currentID++;
        Track();
    }

    /// <summary>Returns the step that the last session left open, or null if it belongs to another scene.</summary>
    ConditionValidator? FindOpen() =>
        last.lastStartedID < validators.Count && validators[last.lastStartedID] is var step
        && last.lastStartedTag.EndsWith("_" + step.sceneObject.name, StringComparison.Ordinal) ? step : null;

    void ReportEnd(string tag)
    {
        Plovex.trackLevelCompleted(tag, GlobalEventID, 0, CustomEventsService.GetAllCustomDataJson());
        CustomEventsService.Display($"(ID: {GlobalEventID}) <color=green>LEVEL ENDED (Tag: {tag})</color> {Now} ");
        SaveServicePrefs.SetInt(CounterKey, GlobalEventID + 1);
        last.questNotCompleted = false;
    }

    static string TagOf(ConditionValidator step) =>
        $"{GlobalEventID.ToString(CultureInfo.InvariantCulture)}_{step.sceneObject.name}";

    static string Now => GameTime.realTime.ToString("F1", CultureInfo.InvariantCulture);
}
