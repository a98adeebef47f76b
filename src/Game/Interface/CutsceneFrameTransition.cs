using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Interface;

/// <summary>The two dark bars that make a picture of the screen while a story is told. No prices hang in it.</summary>
[ExecutionOrder(Turn.World)]
public sealed class CutsceneFrameTransition : Component
{
    const string Key = "ui_cutscene_frame";
    const float SecondsToShow = 0.5f;
    const float SecondsToHide = 1;
    const float WayOut = 200;

    /// <summary>A bar, at its shown place when the scene begins.</summary>
    public sealed class Frame
    {
        public required RectTransform frame;

        /// <summary>The height, off the screen, from which it slides in.</summary>
        public required float localPosToAnimate;

        public Vector2 StartPosition { get; internal set; }
    }

    /// <summary>Holds both; off while they aren't shown.</summary>
    public required CanvasGroup framesCanvas;
    public required Frame upFrame;
    public required Frame downFrame;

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
        upFrame.frame.TweenAnchoredPosition(upFrame.frame.anchoredPosition + new Vector2(0, WayOut), SecondsToHide);
        downFrame.frame.TweenAnchoredPosition(downFrame.frame.anchoredPosition - new Vector2(0, WayOut), SecondsToHide)
            .OnComplete(() => framesCanvas.sceneObject.SetActive(false));
    }

    static void Show(Frame bar, bool enableAnimation)
    {
        bar.frame.anchoredPosition = bar.StartPosition;
        if (!enableAnimation)
            return;
        bar.frame.anchoredPosition = bar.StartPosition with { Y = bar.localPosToAnimate };
        bar.frame.TweenAnchoredPosition(bar.StartPosition, SecondsToShow).SetEase(Ease.Linear);
    }
}
