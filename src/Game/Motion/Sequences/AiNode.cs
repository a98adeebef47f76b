namespace Dunefall.Game.Motion.Sequences;

/// <summary>One step of what a character does. It begins when it is enabled, and ends when it calls
/// <see cref="Complete"/>.</summary>
public abstract class AiNode
{
    public bool isComplete { get; private set; }

    /// <summary>Seconds since the step was enabled.</summary>
    public float runTime { get; private set; }

    /// <summary>Data that all steps of the character share.</summary>
    protected AiData aiData { get; private set; } = null!;

    protected virtual void Init() { }
    protected virtual void OnEnable() { }
    protected virtual void OnDisable() { }
    protected virtual void Update(float deltaTime) { }

    protected void Complete() => isComplete = true;

    internal void InitInternal(AiData aiData)
    {
        this.aiData = aiData;
        Init();
    }

    internal void EnableInternal()
    {
        runTime = 0;
        OnEnable();
    }

    internal void UpdateInternal(float deltaTime)
    {
        runTime += deltaTime;
        Update(deltaTime);
    }

    internal void DisableInternal() => OnDisable();
}
