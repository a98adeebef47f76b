using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>Card of a lock in the world. It lists what is needed, and its button works once everything is
/// there.</summary>
public sealed class UIConditionModule : Component
{
    const float SecondsToGrow = 0.25f;
    const float SecondsToShrink = 0.15f;

    readonly List<UP_ResourceSlot> slots = [];
    Vector3 size;
    bool isInit;

    public required ConditionModule conditionModule;

    /// <summary>The visible part of the card, which grows and shrinks.</summary>
    public required SceneObject plate;

    /// <summary>Parent of the lines.</summary>
    public required Transform content;

    /// <summary>Template for a line, with a <see cref="UP_ResourceSlot"/>.</summary>
    public required Template slotTemplate;
    public required ButtonAccessController button;

    /// <summary>Metres from the hero within which the card opens.</summary>
    public float distanceActivate = 2;

    /// <summary>Scale of the open card.</summary>
    public float scale = 1;
    public bool disableCountPanels;

    public event Action? OnShow;

    public bool IsDone { get; private set; }
    public bool IsHide { get; private set; }

    protected override void OnStart()
    {
        button.button.onLockedClick += () => UP_ResourceSlot.Search(slots, button.button);
        size = plate.transform.LocalScale;
        UpdateSlots();
        Hide();
    }

    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        slots.Clear();
        foreach (var old in content.Children.ToArray())
            old.sceneObject.Destroy();
        foreach (var _ in conditionModule.conditions)
            slots.Add(slotTemplate.Spawn(content).Get<UP_ResourceSlot>()!);
    }

    /// <summary>Updates the lines and the button. Call this when the lock's conditions may have changed.</summary>
    public void UpdateSlots()
    {
        Init();
        for (int i = 0; i < slots.Count; i++)
        {
            var one = conditionModule.conditions[i];
            int need = (int)one.floatValue;
            slots[i].UpdateSlot(one.icon, one.nameCondition, need, one.linkObject,
                hasCount: one.condition() ? need : null, customSMH: one.customSMH);
            if (disableCountPanels)
                slots[i].DisableCountPanel();
        }
        button.SetButtonState(conditionModule.IsAllDone());
    }

    public void Show()
    {
        if (!IsHide)
            return;
        IsHide = false;
        UpdateSlots();
        Tweening.KillOf(plate.transform);
        plate.SetActive(true);
        plate.transform.TweenScale(scale * size, SecondsToGrow).SetEase(Ease.OutBack);
        OnShow?.Invoke();
    }

    public void Hide()
    {
        if (IsHide)
            return;
        IsHide = true;
        Tweening.KillOf(plate.transform);
        plate.transform.TweenScale(Vector3.Zero, SecondsToShrink).SetEase(Ease.Linear)
            .OnComplete(() => plate.SetActive(false));
    }

    /// <summary>Opens the lock when its button is pressed. The card never appears again.</summary>
    public void Upgrade()
    {
        IsDone = true;
        Hide();
    }
}
