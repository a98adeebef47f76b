namespace Dunefall.Game.Quests.Steps;

/// <summary>The goals of a step, which must all be reached.</summary>
public sealed class ConditionArray
{
    IValidator? validator;
    bool hasBegun;

    public Condition[] Conditions = [];

    public event Action? onProgress;
    public event Action? onComplete;
    public event Action? onTrigger;

    /// <summary>Mean progress from 0 to 1 of all goals that don't set
    /// <see cref="Condition.IgnoreProgressInArray"/>.</summary>
    public float Progress { get; private set; }

    /// <summary>Whether at least one goal tells how far it is.</summary>
    public bool IsMeasured => Array.Exists(Conditions, static one => one.IsMeasured);
    public int PassedCount { get; private set; }

    /// <summary>True when all goals are reached. If they are reached before the first <see cref="UpdateConditions"/>,
    /// the step ends only then, when everybody has subscribed to its events.</summary>
    public bool IsReached => PassedCount == Conditions.Length && PassedCount > 0;

    /// <summary>True if all goals were reached before the step began.</summary>
    public bool IsReachedEarly { get; private set; }
    public bool IsDone { get; private set; }

    public void Init(IValidator validator)
    {
        this.validator = validator;
        foreach (var condition in Conditions)
        {
            condition.OnComplete += CountCompletion;
            condition.OnProgress += ChangeProgress;
            condition.OnTrigger += () => onTrigger?.Invoke();
            condition.InitCondition(validator.validatorObject);
        }
        IsReachedEarly = IsReached;
        UpdateTotalProgress();
    }

    public void UpdateConditions()
    {
        hasBegun = true;
        foreach (var condition in Conditions)
            condition.Update();
        if (IsReached && !IsDone)
            Finish();
    }

    public void SetDone()
    {
        if (IsDone)
            return;
        IsDone = true;
        DisableConditions();
        onComplete?.Invoke();
    }

    public void DisableConditions()
    {
        foreach (var condition in Conditions)
            condition.OnDisable();
    }

    public void ForceDone()
    {
        foreach (var condition in Conditions)
            condition.ForceDone();
    }

    public List<T> GetConditions<T>() where T : class
    {
        var found = new List<T>();
        foreach (var condition in Conditions)
            if (condition is T one)
                found.Add(one);
        return found;
    }

    /// <summary>Writes the goals that can move to another scene. Returns false if there are none.</summary>
    public bool ExportConditions(out string? json) => SerializedConditionsData.Write(Conditions, out json);

    public void ImportConditions(string? json)
    {
        if (!string.IsNullOrEmpty(json))
            Conditions = SerializedConditionsData.Read(json);
    }

    public static implicit operator Condition[](ConditionArray array) => array.Conditions;

    void CountCompletion()
    {
        PassedCount++;
        if (IsReached && hasBegun)
            Finish();
    }

    void Finish()
    {
        SetDone();
        validator!.PassValidation();
    }

    void ChangeProgress()
    {
        UpdateTotalProgress();
        validator!.OnValidationProgressChanged(Progress);
        onProgress?.Invoke();
    }

    void UpdateTotalProgress()
    {
        float sum = 0;
        int count = 0;
        foreach (var condition in Conditions)
            if (!condition.IgnoreProgressInArray)
            {
                sum += condition.Progress;
                count++;
            }
        Progress = count == 0 ? 0 : sum / count;
    }
}
