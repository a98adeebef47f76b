using Dunefall.Engine.Tweens;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>A list of items and their numbers. Empty lines fill it up to its smallest length.</summary>
public sealed class UiResourcePanel : Component
{
    public enum State
    {
        None = 0,
        Default = 1,
        NotEnoughResources = 2,
    }

    /// <summary>Makes the list pulse while the hero has some of the items, but not all.</summary>
    sealed class NotEnoughResources_State(UiResourcePanel panel)
    {
        const float SecondsToPulse = 0.7f;
        const float SecondsToRest = 0.3f;
        const float SmallestScale = 0.85f;

        public void Enter()
        {
            Tweening.KillOf(panel.transform);
            panel.transform.TweenScale(panel.startScale * SmallestScale, SecondsToPulse).SetEase(Ease.Linear)
                .SetLoops(-1, LoopMode.Yoyo);
        }

        public void Exit()
        {
            Tweening.KillOf(panel.transform);
            panel.transform.TweenScale(panel.startScale, SecondsToRest);
        }
    }

    readonly NotEnoughResources_State notEnough;
    readonly List<UiResourcePanel_Slot> slots = [];
    State state = State.Default;

    /// <summary>Smallest number of lines.</summary>
    public int minSlotCount;

    /// <summary>Parent of the lines.</summary>
    public required Transform content;

    /// <summary>Template for a line, with a <see cref="UiResourcePanel_Slot"/>.</summary>
    public required Template slotTemplate;

    public Vector3 startScale { get; private set; }

    public UiResourcePanel() => notEnough = new(this);

    protected override void OnCreate() => startScale = transform.LocalScale;

    protected override void OnEnable()
    {
        transform.LocalScale = startScale;
        SetState(State.Default);
    }

    protected override void OnDisable()
    {
        SetState(State.None);
        ResetAnimations();
    }

    public void ResetAnimations()
    {
        Tweening.KillOf(transform);
        slots.ForEach(static slot => slot.TextBounceColor_Reset());
    }

    // The lines

    public UiResourcePanel_Slot GetSlot(int i) => slots[i];
    public int GetSlotsCount() => slots.Count;

    /// <summary>Returns how many pieces of an item are missing.</summary>
    public int CountOf(CommonItem item) => slots.Find(line => line.shown == item)?.count ?? 0;

    public UiResourcePanel_Slot CreateSlot()
    {
        var slot = slotTemplate.Spawn(content).Get<UiResourcePanel_Slot>()!;
        slots.Add(slot);
        return slot;
    }

    public void RemoveSlot(UiResourcePanel_Slot slot)
    {
        slots.Remove(slot);
        slot.sceneObject.SetActive(false);
        slot.sceneObject.Destroy();
    }

    public void SlotsClear()
    {
        while (slots.Count > 0)
            RemoveSlot(slots[^1]);
    }

    public void ContentUpdate(List<CraftRecipe.RequiredResourceInfo> needed)
    {
        int count = Math.Max(needed.Count, minSlotCount);
        while (slots.Count < count)
            CreateSlot();
        while (slots.Count > count)
            RemoveSlot(slots[^1]);
        for (int i = 0; i < count; i++)
            if (i < needed.Count)
                slots[i].ContentUpdate(needed[i].resource, needed[i].neededCount);
            else
                slots[i].SetEmptyState();
    }

    public void SetState(State next)
    {
        if (next == state)
            return;
        if (next == State.NotEnoughResources)
            notEnough.Enter();
        else if (state == State.NotEnoughResources)
            notEnough.Exit();
        state = next;
    }
}
