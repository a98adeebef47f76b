using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Celebrates a new level: the picture pops in first, then one line after another with what has
/// improved.</summary>
public sealed class UP_Popup : UIElement
{
    /// <summary>Height of the plate with one line, in canvas units.</summary>
    const float OneRowHeight = 68;
    const float SecondsToFirstRow = 0.6f;

    /// <summary>Seconds until the picture has its size.</summary>
    const float SecondsOfPicture = 0.65f;

    /// <summary>Greatest width of all lines side by side, in canvas units.</summary>
    const float WidestRow = 740;

    /// <summary>Width of the plate beyond its lines, in canvas units.</summary>
    const float Margins = 60;

    readonly List<UP_PopupSlot> slots = [];
    float? startSpacing;
    float? startPaddingTop;
    float? lineWidth;
    IUpgradePanelHolder.PopupSlot? first;

    /// <summary>Canvas units by which the plate grows for each line after the first.</summary>
    public float sizeSlotExpand = 55;

    /// <summary>Whether the popup closes once it could be read. If not, something else must hide it.</summary>
    public bool hideAfterDelay = true;

    /// <summary>Seconds for which the player can read the popup once its picture has appeared.</summary>
    public float hideDelay = 2;

    /// <summary>Seconds between two parts that pop in.</summary>
    public float stepDelayAdd = 0.15f;
    public required Label levelText;
    public required Image icon;

    /// <summary>The part of the popup that bounces in and out.</summary>
    public required RectTransform mainPanel;

    /// <summary>The plate behind the lines.</summary>
    public required RectTransform downImage;

    /// <summary>The layout that arranges the lines: one below the other, or side by side on upright screens and on
    /// tablets, where there is only room for one row.</summary>
    public required GridLayout parentSlots;

    /// <summary>One sound for each line, from low to high.</summary>
    public AudioClip[] lineSounds = [];

    public bool IsActive { get; private set; }

    /// <summary>Arranges the lines in each frame, because the window can change its shape.</summary>
    protected override void Update() => Arrange();

    /// <summary>Shows the news when its turn comes, after <paramref name="delayShow"/> seconds at the earliest. Each of
    /// its lines is a copy of <paramref name="popupSlot"/>.</summary>
    public void Show(IUpgradePanelHolder.PopupInfo popupInfo, float delayShow, float delayHide, Template popupSlot)
    {
        var news = Announce(popupInfo, delayHide, popupSlot);
        news.delay = delayShow;
        Spotlight.Await(news);
    }

    /// <summary>Returns the act of showing the news. On upright screens it needs the place of the quest card.</summary>
    public Act Announce(IUpgradePanelHolder.PopupInfo news, float delayHide, Template popupSlot) => new(Rank.News)
    {
        begin = () => Appear(news, popupSlot), isOn = () => sceneObject.ActiveSelf,
        end = hideAfterDelay ? Hide : null, secondsToRead = SecondsOfPicture + hideDelay + delayHide,
        needsCardsPlace = static () => Canvas.IsPortrait, content = (news.title, news.icon),
    };

    public override void Hide()
    {
        base.Hide();
        PlayBounceAnimation(isShow: false, mainPanel);
        IsActive = false;
    }

    void Appear(IUpgradePanelHolder.PopupInfo news, Template popupSlot)
    {
        IsActive = true;
        InitSlots(news.popupSlots, popupSlot);
        Show();
        if (!news.isSilent)
            UISounds.Instance?.PlayUpgradeSound();
        PlayBounceAnimation(isShow: true, mainPanel);
        PlaySequence(news);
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
        first = infos.Count == 0 ? null : infos[0];
        Arrange();
    }

    void Arrange()
    {
        int lines = Math.Max(1, slots.Count);
        startSpacing ??= parentSlots.spacing.Y;
        startPaddingTop ??= parentSlots.padding.Top;
        lineWidth ??= parentSlots.cellSize.X;
        int columns = Canvas.IsPortrait || ScreenPlace.IsTablet ? lines : 1;
        float gaps = (columns - 1) * parentSlots.spacing.X;
        parentSlots.columns = columns;
        parentSlots.cellSize.X = MathF.Min(lineWidth.Value, (WidestRow - gaps) / columns);
        parentSlots.spacing.Y = first?.overrideSpacingSlots ?? startSpacing.Value;
        parentSlots.padding.Top = first?.overridePaddingTopSlots ?? startPaddingTop.Value;
        float growth = (first?.overrideExpandSlots ?? sizeSlotExpand) * (lines / columns - 1);
        downImage.sizeDelta = new(columns * parentSlots.cellSize.X + gaps + Margins, OneRowHeight + growth);
        downImage.LocalPosition = new Vector3(0, -growth / 2, 0);
    }

    void PlaySequence(IUpgradePanelHolder.PopupInfo info)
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
    }
}
