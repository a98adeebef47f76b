/*
 * Mirrors a number from an IProgressBarValue in a text, an image and up to two sliders. OnCreate
 * shows the current value and subscribes SetValue, which moves the fill, writes the percentage and
 * lets hideType decide whether SetActive fades the bar in or out. Running tweens and the hiding
 * routine are kept in fields so that a newer change can stop them.
 */
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Player.Mining;

/// <summary>Shows a small bar in the world for a value, such as the health of a rock, and hides it when it has nothing
/// to tell.</summary>
public sealed class ProgressBarObserver : Component
{
    /// <summary>
    /// SetValue compares these as whole values, not as flags, so 3 has a case of its own.
    /// </summary>
    public enum HideType
    {
        None = 0,
        HideIfZero = 1,
        HideIfOne = 2,
        HideIfZeroOrOne = 3,
        ShowIfChanged = 4,
    }

    const float FadeSeconds = 0.15f;
    const float LagSeconds = 0.1f;

    Tween? fillTween;
    Tween? sliderTween;
    Tween? smoothTween;
    Routine? hiding;
    /// <summary>
    /// True while the bar fades out. It is still active then, but SetActive already counts it as
    /// hidden, so a new value can bring it back.
    /// </summary>
    bool isLeaving;

    public required IProgressBarValue progressBarValue;

    /// <summary>Contains the whole bar, which fades in and out with it.</summary>
    public required CanvasGroup parent;
    public required Label valueText;

    /// <summary>Text on the bar, in which "{0}" stands for the percentage.</summary>
    public string text = "{0}";
    public HideType hideType;

    /// <summary>Seconds after a change until the bar hides, for <see cref="HideType.ShowIfChanged"/>.</summary>
    public float hideTime = 2;
    public bool tweenValue;
    public Image? fillImage;
    public Slider? fillSlider;

    /// <summary>Second slider, which trails behind <see cref="fillSlider"/>.</summary>
    public Slider? smoothSlider;

    /// <summary>Place at which the bar appears whenever it is shown.</summary>
    public Transform? target;
    public Vector3 targetOffset;

    protected override void OnCreate()
    {
        // Comes before the first SetValue, which may show the bar again. With ShowIfChanged and a
        // full value it doesn't, and the bar stays hidden.
        if (hideType != HideType.None)
            SetActive(false);
        SetValue(progressBarValue.Value);
        progressBarValue.onValueChanged += SetValue;
        transform.Rotation = CameraHandler.GetInstance().mainCamera.transform.Rotation;
    }

    /// <summary>
    /// Otherwise the source of the value would go on calling a destroyed bar.
    /// </summary>
    protected override void OnDestroy() => progressBarValue.onValueChanged -= SetValue;

    public void AttachToTarget(Transform newTarget, Vector3 offset) => (target, targetOffset) = (newTarget, offset);

    public void SetValue(float value)
    {
        Fill(value);
        valueText.text = string.Format(Numbers.Format, text, value * 100);
        switch (hideType)
        {
            case HideType.HideIfZero:
                SetActive(value > 0);
                break;
            case HideType.HideIfOne:
                SetActive(value < 1);
                break;
            case HideType.HideIfZeroOrOne:
                SetActive(value is > 0 and < 1);
                break;
            case HideType.ShowIfChanged when value == 0:
                SetActive(false);
                break;
            // A value of 1 or more fits no case and leaves the bar and any countdown alone. Each
            // lower one restarts the countdown: with a hideTime of 2, changes at 0 s and 1.5 s
            // hide the bar at 3.5 s.
            case HideType.ShowIfChanged when value < 1:
                SetActive(true);
                hiding?.Stop();
                hiding = this.DelayCall(hideTime, () => SetActive(false));
                break;
        }
    }

    public void SetActive(bool state)
    {
        var bar = parent.sceneObject;
        if ((bar.ActiveSelf && !isLeaving) != state)
        {
            isLeaving = !state;
            Tweening.KillOf(parent);
            // A bar caught while fading out brightens from its present alpha instead.
            if (!bar.ActiveSelf)
                parent.alpha = 0;
            bar.SetActive(true);
            var fade = parent.TweenAlpha(state ? 1 : 0, FadeSeconds);
            if (!state)
                fade.OnComplete(() =>
                {
                    bar.SetActive(false);
                    isLeaving = false;
                });
        }
        // Also runs if the bar is already shown, so each such call moves it to the target again.
        // Between calls it doesn't follow.
        if (state && target != null)
            transform.Position = target!.Position + targetOffset;
    }

    void Fill(float value)
    {
        if (!tweenValue)
        {
            if (fillImage is not null)
                fillImage.fillAmount = value;
            if (fillSlider is not null)
                fillSlider.Value = value;
            return;
        }
        if (fillImage is not null)
        {
            fillTween?.Kill();
            fillTween = fillImage.TweenFill(value, FadeSeconds);
        }
        // After a change from 0.8 to 0.6, fillSlider jumps to 0.6, while smoothSlider rests at 0.8
        // for 0.1 s and then takes 0.15 s to follow.
        if (smoothSlider is not null)
        {
            smoothTween?.Kill();
            smoothTween = Slide(smoothSlider, value).SetDelay(LagSeconds);
            if (fillSlider is not null)
                fillSlider.Value = value;
        }
        else if (fillSlider is not null)
        {
            sliderTween?.Kill();
            sliderTween = Slide(fillSlider, value);
        }
    }

    static Tween Slide(Slider slider, float value) =>
        Tweening.To(slider, () => slider.Value, v => slider.Value = v, value, FadeSeconds);
}
