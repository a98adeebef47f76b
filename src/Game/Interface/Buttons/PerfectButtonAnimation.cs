using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Draws attention to a button again and again: a light sweeps over it, and it flashes and jumps. Stops when
/// its object is hidden. Only <see cref="PlayAnimation"/> starts it again.</summary>
public sealed class PerfectButtonAnimation : Component
{
    /// <summary>Distance in canvas units beyond the button's edge at which the sweeping light is out of
    /// sight.</summary>
    const float OutOfSight = 50;

    Routine? start;
    Sequence? sequence;

    public float startDelay;
    public float blinkDuration = 0.7f;
    public float flashStartTime = 0.2f;
    public float flashDuration = 0.2f;
    public float flashFade = 0.7f;
    public float scaleStartTime = 0.25f;
    public float scaleDuration = 1;
    public float scale = 0.15f;

    /// <summary>Seconds between two rounds of the animation.</summary>
    public float delay = 1;
    public Vector3 defaultScale = Vector3.One;
    public bool playOnAwake = true;
    public Image? flare;
    public Image? flash;
    public required Button button;

    bool isPlaying;

    public bool IsPlaying() => isPlaying;
    public Button GetButton() => button;

    protected override void OnCreate()
    {
        if (playOnAwake)
            PlayAnimation();
    }

    protected override void OnDisable() => StopAnimation();

    public void PlayAnimation()
    {
        if (!Enabled || isPlaying || !sceneObject.IsActive)
            return;
        isPlaying = true;
        flare?.sceneObject.SetActive(true);
        flash?.sceneObject.SetActive(true);
        start = this.DelayCall(startDelay, Build);
    }

    public void StopAnimation()
    {
        if (!isPlaying)
            return;
        isPlaying = false;
        start?.Stop();
        sequence?.Kill();
        if (flash is not null)
            flash.colour = Colour.White.WithAlpha(0);
        if (flare is not null)
            flare.Rect.anchoredPosition = flare.Rect.anchoredPosition with { X = -OutOfSight };
        button.transform.LocalScale = defaultScale;
    }

    public void Restart()
    {
        StopAnimation();
        PlayAnimation();
    }

    void Build()
    {
        var rect = (RectTransform)button.transform;
        sequence = new Sequence(this);
        if (flare is not null)
            sequence.Insert(0,
                flare.Rect.TweenAnchoredPosition(flare.Rect.anchoredPosition with { X = rect.Size.X + OutOfSight },
                blinkDuration));
        if (flash is not null)
            sequence.Insert(flashStartTime, flash.TweenAlpha(flashFade, flashDuration).SetLoops(2, LoopMode.Yoyo));
        sequence.Insert(scaleStartTime, rect.TweenPunchScale(rect.LocalScale * scale, scaleDuration, vibrato: 3))
            .AppendInterval(delay)
            .SetLoops(-1)
            .SetUnscaled();
    }
}
