using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Crafting;

/// <summary>Floats above the craft table. Two wheels turn while something is being made, and a tick shows that
/// something is finished. If nothing else is being made, the finished product is shown, too.</summary>
public sealed class UIWorldCraftTableProcess : Component
{
    public enum State
    {
        Afk = 0,
        Process = 1,
        Complete = 2,
        ProcessAndComplete = 3,
    }

    const float DegreesPerSecond = 50;
    const float SecondsToAppear = 0.25f;
    const float SecondsToGo = 0.15f;

    UICraftTable Table => field ??= UIManager.GetModule<UICraftTable>()!;
    int ready;
    float turn;

    public required Transform gear1;
    public required Transform gear2;
    public required Image product;

    /// <summary>A tick that is visible when something is finished.</summary>
    public required SceneObject complete;

    /// <summary>Tools on the craft table that are visible while something is being made.</summary>
    public required SceneObject work;

    public required AudioSource progressSound;
    public required AudioSource compliteSound;

    public State CurrentState { get; private set; }

    /// <summary>True while the player sees the tick, which first has to grow.</summary>
    public bool IsTickSeen =>
        complete.IsActive && transform.LocalScale == Vector3.One && Get<StaysInSight>() is { IsInSight: true };

    bool IsWorking => CurrentState is State.Process or State.ProcessAndComplete;

    protected override void OnStart()
    {
        ready = Table.CountCompleteCraft;
        transform.LocalScale = default;
        SetState(State.Afk);
    }

    protected override void Update()
    {
        int formerlyReady = ready;
        ready = Table.CountCompleteCraft;
        if (ready > formerlyReady)
            compliteSound.Play();
        var next = (Table.CountProcessCraft > 0, ready > 0) switch
        {
            (false, false) => State.Afk,
            (true, false) => State.Process,
            (false, true) => State.Complete,
            _ => State.ProcessAndComplete,
        };
        if (next != CurrentState || ready != formerlyReady)
            SetState(next);
        if (IsWorking)
            Turn();
    }

    void SetState(State state)
    {
        if (state == State.Afk)
            Hide();
        else if (CurrentState == State.Afk)
            Show();
        CurrentState = state;
        complete.SetActive(state is State.Complete or State.ProcessAndComplete);
        work.SetActive(IsWorking);
        gear1.sceneObject.SetActive(IsWorking);
        gear2.sceneObject.SetActive(IsWorking);
        product.sceneObject.SetActive(state == State.Complete);
        if (state == State.Complete)
            product.sprite = Table.recipeSlots.Find(static place =>
                place.CurrentState == UICraftTableRecipeSlot.State.Complete)?.Product?.Icon;
        if (!IsWorking)
            progressSound.Stop();
        else if (!progressSound.isPlaying)
            progressSound.Play();
    }

    void Show() => Grow(1, SecondsToAppear).SetEase(Ease.OutBack);
    void Hide() => Grow(0, SecondsToGo).SetEase(Ease.Linear);

    Tween Grow(float size, float seconds)
    {
        Tweening.KillOf(transform);
        return transform.TweenScale(size, seconds);
    }

    void Turn()
    {
        turn = (turn + DegreesPerSecond * GameTime.deltaTime) % 360;
        gear1.LocalRotation = Angles.FromEuler(0, 0, turn);
        gear2.LocalRotation = Angles.FromEuler(0, 0, -turn);
    }
}
