using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Interface;

/// <summary>Frames the screen with a dark bar above and below while a story is told. Signs in the world, such as price
/// boards, are hidden meanwhile.</summary>
[ExecutionOrder(Turn.World)]
public sealed class CutsceneFrameTransition : Component
{
    const string Key = "ui_cutscene_frame";
    const float ShowSeconds = 0.5f;
    const float HideSeconds = 1;
    const float HideDistance = 200;

    /// <summary>A dark bar. When the scene begins, it must be where it is when shown.</summary>
    public sealed class Frame
    {
        public required RectTransform frame;

        /// <summary>Vertical position off the screen from which the bar slides in.</summary>
        public required float localPosToAnimate;

        public Vector2 StartPosition { get; internal set; }
    }

    /// <summary>Holds both bars. Inactive while they are hidden.</summary>
    public required CanvasGroup framesCanvas;
    public required Frame upFrame;
    public required Frame downFrame;

    /// <summary>Share of the screen's height that each bar covers.</summary>
    public float CoveredShare => Ui.AreaOnScreen(downFrame.frame).Size.Y / Screen.Height;

    protected override void OnCreate()
    {
        DiNodeExternal.Add(this, Key);
        upFrame.StartPosition = upFrame.frame.anchoredPosition;
        downFrame.StartPosition = downFrame.frame.anchoredPosition;
    }

    public void ShowFrames(bool enableAnimation = false)
    {
        framesCanvas.sceneObject.SetActive(true);
        Show(upFrame, enableAnimation);
        Show(downFrame, enableAnimation);
        WorldSigns.Show(false);
    }

    public void HideFrames()
    {
        WorldSigns.Show(true);
        upFrame.frame.TweenAnchoredPosition(upFrame.frame.anchoredPosition + new Vector2(0, HideDistance), HideSeconds);
        downFrame.frame.TweenAnchoredPosition(downFrame.frame.anchoredPosition
            - new Vector2(0, HideDistance), HideSeconds)
            .OnComplete(() => framesCanvas.sceneObject.SetActive(false));
    }

    static void Show(Frame bar, bool enableAnimation)
    {
        bar.frame.anchoredPosition = bar.StartPosition;
        if (!enableAnimation)
            return;
        bar.frame.anchoredPosition = bar.StartPosition with { Y = bar.localPosToAnimate };
        bar.frame.TweenAnchoredPosition(bar.StartPosition, ShowSeconds).SetEase(Ease.Linear);
    }
}
