using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Celebrates a new level: the picture pops in first, then one line after another with what has
/// improved.</summary>
public sealed class UP_Popup : UIElement
{
    /// <summary>Height of the plate with one line, in canvas units.</summary>
    const float OneRowHeight = 68;
    const float SecondsToFirstRow = 0.6f;

    readonly List<UP_PopupSlot> slots = [];
    float? startSpacing;
    float? startPaddingTop;

    /// <summary>Canvas units by which the plate grows for each line after the first.</summary>
    public float sizeSlotExpand = 55;

    /// <summary>Whether the popup closes by itself. If not, something else must hide it.</summary>
    public bool hideAfterDelay = true;

    /// <summary>Seconds until the popup closes, once all lines are visible.</summary>
    public float hideDelay = 2;

    /// <summary>Seconds between two parts that pop in.</summary>
    public float stepDelayAdd = 0.15f;
    public required Label levelText;
    public required Image icon;

    /// <summary>The part of the popup that bounces in and out.</summary>
    public required RectTransform mainPanel;

    /// <summary>The plate behind the lines.</summary>
    public required RectTransform downImage;

    /// <summary>The layout that arranges the lines.</summary>
    public required LineLayout parentSlots;

    /// <summary>One sound for each line, from low to high.</summary>
    public AudioClip[] lineSounds = [];

    public bool IsActive { get; private set; }

    /// <summary>Queues the news. The popup opens when all earlier ones are closed.</summary>
    public void Tell(IUpgradePanelHolder.PopupInfo news, float delayHide, Template popupSlot) =>
        GetInParents<UIPopupsParent>(includeInactive: true)!.Show<UP_Popup>(popup =>
            popup.Show(news, 0, delayHide, popupSlot));

    /// <summary>Opens the popup after <paramref name="delayShow"/> seconds. Each of its lines is a copy of
    /// <paramref name="popupSlot"/>.</summary>
    public void Show(IUpgradePanelHolder.PopupInfo popupInfo, float delayShow, float delayHide, Template popupSlot)
    {
        IsActive = true;
        InitSlots(popupInfo.popupSlots, popupSlot);
        Tweening.CallAnyway(delayShow, () =>
        {
            Show();
            if (!popupInfo.isSilent)
                UISounds.Instance?.PlayUpgradeSound();
            PlayBounceAnimation(isShow: true, mainPanel);
            PlaySequence(popupInfo, delayHide);
        });
    }

    public override void Hide()
    {
        base.Hide();
        PlayBounceAnimation(isShow: false, mainPanel);
    }

    void InitSlots(List<IUpgradePanelHolder.PopupSlot> infos, Template template)
    {
        foreach (var slot in slots)
            slot.sceneObject.Destroy();
        slots.Clear();
        foreach (var info in infos)
        {
            var slot = template.Spawn(parentSlots.transform).Get<UP_PopupSlot>()!;
            slot.UpdateSlot(info);
            if (lineSounds.Length > 0)
                slot.stepSound = lineSounds[Math.Min(slots.Count, lineSounds.Length - 1)];
            slots.Add(slot);
        }
        Arrange(infos.Count == 0 ? null : infos[0], Math.Max(0, infos.Count - 1));
    }

    void Arrange(IUpgradePanelHolder.PopupSlot? first, int furtherRows)
    {
        startSpacing ??= parentSlots.spacing;
        startPaddingTop ??= parentSlots.padding.Top;
        parentSlots.spacing = first?.overrideSpacingSlots ?? startSpacing.Value;
        parentSlots.padding.Top = first?.overridePaddingTopSlots ?? startPaddingTop.Value;
        float growth = (first?.overrideExpandSlots ?? sizeSlotExpand) * furtherRows;
        downImage.sizeDelta.Y = OneRowHeight + growth;
        downImage.LocalPosition = new Vector3(0, -growth / 2, 0);
    }

    void PlaySequence(IUpgradePanelHolder.PopupInfo info, float delayHide)
    {
        levelText.text = info.title;
        icon.sprite = info.icon;
        var picture = icon.transform;
        picture.LocalScale = Vector3.Zero;
        var sequence = new Sequence(this);
        sequence.Insert(0.25f, picture.TweenScale(1.2f, 0.25f).SetEase(Ease.OutBack))
            .Insert(0.5f, picture.TweenScale(1, 0.15f).SetEase(Ease.Linear));
        float delay = SecondsToFirstRow;
        foreach (var slot in slots)
        {
            slot.Hide();
            slot.GetTweensShow(delay);
            if (slot.IsStepDelay)
                delay += stepDelayAdd * (1 + slot.TweenCount);
        }
        if (hideAfterDelay)
            sequence.OnComplete(() => StartRoutine(Leave(hideDelay + delayHide)));
    }

    /// <summary>Closes the popup after a time. While a window covers it, the time starts again.</summary>
    IEnumerator<Wait> Leave(float seconds)
    {
        for (float left = seconds; left > 0; left = QuietMoment.IsReading ? seconds : left - GameTime.deltaTime)
            yield return Wait.Frame;
        Hide();
        IsActive = false;
    }
}
