using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Keeps part of the hero's movement, such as his speed, at the value of one of his attributes, and can glide
/// over to another attribute.</summary>
public abstract class SyncInstruction : Component
{
    /// <summary>Attribute that is followed at first.</summary>
    public Attribute startAttribute = Attribute.MovementSpeed;

    GameplayAttributes Attrs => field ??= GetInParents<GameplayAttributes>(includeInactive: true)!;
    Attribute followed = Attribute.None;
    Routine? blend;
    float blended;

    protected MovementEngine engine => field ??= GetInParents<IDiNode>()!.Get<MovementEngine>()!;

    public BuffVariable? currentVariable { get; private set; }

    /// <summary>Attribute that is followed. Setting it jumps to the value of the new one.</summary>
    public Attribute attribute
    {
        get => followed;
        set
        {
            if (followed == value)
                return;
            blend?.Stop();
            blend = null;
            if (currentVariable is not null)
                currentVariable.onChanged -= Follow;
            currentVariable = Attrs.Find(value);
            if (currentVariable is not null)
            {
                UpdateValue(currentVariable.value);
                currentVariable.onChanged += Follow;
            }
            followed = value;
        }
    }

    protected override void OnCreate() => currentVariable = Attrs.Find(startAttribute);

    protected override void OnStart() => SetStartAttribute();

    protected override void OnDestroy() => attribute = Attribute.None;

    public void SetStartAttribute() => attribute = startAttribute;

    public void SmoothTransitionToStartAttribute(float duration) => SmoothTransition(startAttribute, duration);

    /// <summary>Glides from the current value to that of another attribute within <paramref name="duration"/> seconds,
    /// and follows that attribute afterwards.</summary>
    public void SmoothTransition(Attribute target, float duration)
    {
        float from = blend is null ? currentVariable?.value ?? 0 : blended;
        blend?.Stop();
        blend = null;
        var begun = StartRoutine(Blend(target, from, duration));
        if (!begun.IsDone)
            blend = begun;
    }

    protected abstract void UpdateValue(float value);

    void Follow(float value)
    {
        if (blend is null)
            UpdateValue(value);
    }

    IEnumerator<Wait> Blend(Attribute target, float from, float duration)
    {
        var goal = Attrs.Find(target);
        float passed = 0;
        while (true)
        {
            passed += GameTime.deltaTime;
            float share = duration > 0 ? Math.Clamp(passed / duration, 0, 1) : 1;
            blended = from + share * ((goal?.value ?? from) - from);
            UpdateValue(blended);
            if (passed >= duration)
                break;
            yield return Wait.Frame;
        }
        blend = null;
        attribute = target;
    }
}
