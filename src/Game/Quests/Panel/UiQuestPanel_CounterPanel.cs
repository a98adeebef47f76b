using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Quests.Panel;

/// <summary>The row of resources that the current step still needs.</summary>
public sealed class UiQuestPanel_CounterPanel : Component
{
    const float SecondsToFade = 0.15f;

    QuestResourcesRequirment? openingObjectGroup;
    Vector3 startScale;

    public required UIQuestInfo questInfo;

    /// <summary>Holds the row. Switched off while there is nothing to show.</summary>
    public required CanvasGroup canvasGroup;

    /// <summary>The places of the row. A step that needs more kinds of resources shows only the first ones.</summary>
    public required UiQuestPanel_CounterPanel_Slot[] slots;

    protected override void OnCreate()
    {
        startScale = canvasGroup.transform.LocalScale;
        questInfo.OnShow += Open;
        questInfo.OnQuestInfoUpdate += OpenAgain;
        questInfo.onScreenClose += Hide;
    }

    protected override void OnDestroy()
    {
        Leave();
        questInfo.OnShow -= Open;
        questInfo.OnQuestInfoUpdate -= OpenAgain;
        questInfo.onScreenClose -= Hide;
    }

    /// <summary>The current step's first requirement that is about resources.</summary>
    QuestResourcesRequirment? Needs =>
        (QuestResourcesRequirment?)questInfo.Requirements.Find(static one => one is QuestResourcesRequirment);

    void OpenAgain()
    {
        if (openingObjectGroup is null && Needs is { isComplete: false })
            Open();
    }

    void Open()
    {
        Leave();
        openingObjectGroup = Needs;
        bool isNeedy = openingObjectGroup is { isComplete: false };
        canvasGroup.sceneObject.SetActive(isNeedy);
        if (!isNeedy)
            return;
        Tweening.KillOf(canvasGroup);
        canvasGroup.alpha = 0;
        canvasGroup.TweenAlpha(1, SecondsToFade);
        canvasGroup.transform.LocalScale = startScale;
        foreach (var slot in slots)
            slot.ResetSlot(openingObjectGroup!);
        openingObjectGroup!.onPreComplete += Hide;
        openingObjectGroup.onRemainedChanged += UpdateContent;
        UpdateContent();
    }

    void UpdateContent()
    {
        var required = openingObjectGroup!.requiredResources;
        var remained = openingObjectGroup.remainedResources;
        int shown = Math.Min(required.GetSlotsCount(), slots.Length);
        for (int i = 0; i < slots.Length; i++)
            if (i < shown && required[i].element is CommonItem item)
                slots[i].UpdateContent(Math.Max(0, remained.GetElementsCount(item)),
                    Math.Max(0, required[i].amount), item);
            else
                slots[i].sceneObject.SetActive(false);
    }

    void Hide()
    {
        Leave();
        Tweening.KillOf(canvasGroup);
        canvasGroup.TweenAlpha(0, SecondsToFade).OnComplete(() => canvasGroup.sceneObject.SetActive(false));
    }

    void Leave()
    {
        if (openingObjectGroup is not { } former)
            return;
        former.onPreComplete -= Hide;
        former.onRemainedChanged -= UpdateContent;
        openingObjectGroup = null;
    }
}
