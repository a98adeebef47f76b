using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Core.Timing;

/// <summary>Controls how fast the game's time runs: pause, normal speed and slow motion. It also counts frames for work
/// that isn't needed in each of them, and writes durations for the player.</summary>
public static class TimeStaticService
{
    static Tween? slowmotionTween;
    static float tickCurrentTime;

    /// <summary>Raised with the new speed. When a slow motion begins, time reaches this speed only gradually.</summary>
    public static event Action<float>? onTimeScaleChanged;

    public static bool isTimeScaleChanged { get; private set; }

    static TimeStaticService() => ProcessState.OnReset(() =>
    {
        slowmotionTween = null;
        tickCurrentTime = 0;
        isTimeScaleChanged = false;
        ClearEvents();
    });

    /// <summary>Sets the speed of time: 0 pauses the game, 1 is normal. A slow motion that is still on its way is
    /// completed first.</summary>
    public static void SetTimescale(float timeScale)
    {
        if (isTimeScaleChanged)
            FinishSlowmotion();
        isTimeScaleChanged = timeScale != 1;
        GameTime.timeScale = timeScale;
        onTimeScaleChanged?.Invoke(timeScale);
    }

    public static void PlaySlowmotion(float endValue, float duration, Curve curve, Action? onComplete = null) =>
        StartSlowmotion(endValue, duration, onComplete)?.SetEase(curve);

    public static void PlaySlowmotion(float endValue, float duration, Ease curve, Action? onComplete = null) =>
        StartSlowmotion(endValue, duration, onComplete)?.SetEase(curve);

    /// <summary>Call this in every physics step. Each time the delay has passed, the phone vibrates lightly and
    /// <paramref name="onTick"/> is called.</summary>
    public static void ContinuousTick(float delay, Action? onTick = null) => Tick(ref tickCurrentTime, delay, onTick);

    /// <summary>Returns true in one frame out of <paramref name="frequency"/>.</summary>
    public static bool RateLimiter(int frequency) =>
        frequency == 0 ? GameTime.frameCount == 0 : GameTime.frameCount % frequency == 0;

    /// <summary>Returns true in one frame every <paramref name="seconds"/>, even during a pause. Take this instead of
    /// <see cref="RateLimiter"/> for everything that a player waits for, or it comes late when frames are
    /// long.</summary>
    public static bool Every(float seconds) => Math.Floor(GameTime.unscaledTime / seconds)
        != Math.Floor((GameTime.unscaledTime - GameTime.unscaledDeltaTime) / seconds);

    /// <summary>Returns a time as a clock shows it in every language: "01:16", or "1:01:16" from an hour on.</summary>
    public static string FormatClock(int seconds)
    {
        string withinTheHour = $"{seconds / 60 % 60:00}:{seconds % 60:00}";
        return seconds < 3600 ? withinTheHour : $"{seconds / 3600}:{withinTheHour}";
    }

    /// <summary>Returns a duration such as "2h:5m:7s". Units at the start and the end are left out if they are zero,
    /// and whole days aren't shown. Countdowns on the screen use <see cref="FormatClock"/> instead.</summary>
    public static string FormatTime(float time)
    {
        var span = ToSpan(time);
        var h = span.Hours;
        var m = span.Minutes;
        var s = span.Seconds;
        if (h > 0 && s > 0)
            return $"{h}h:{m}m:{s}s";
        if (h > 0)
            return m > 0 ? $"{h}h:{m}m" : $"{h}h";
        if (m > 0)
            return s > 0 ? $"{m}m:{s}s" : $"{m}m";
        return $"{s}s";
    }

    /// <summary>Returns each unit of a duration by itself, such as "5m". Units that are zero are empty texts.</summary>
    public static (string days, string hours, string minutes, string seconds) FormatTimeSeparateDHMS(float time)
    {
        var span = ToSpan(time);
        return (Part(span.Days, 'd'), Part(span.Hours, 'h'), Part(span.Minutes, 'm'), Part(span.Seconds, 's'));
    }

    public static void ClearEvents() => onTimeScaleChanged = null;

    internal static void Tick(ref float passed, float delay, Action? onTick)
    {
        passed += GameTime.stepTime;
        if (passed <= delay)
            return;
        HapticDevice.Play(HapticStrength.Light);
        onTick?.Invoke();
        passed = 0;
    }

    static Tween? StartSlowmotion(float endValue, float duration, Action? onComplete)
    {
        GameTime.timeScale = 1;
        isTimeScaleChanged = true;
        onTimeScaleChanged?.Invoke(endValue);
        if (isTimeScaleChanged)
            FinishSlowmotion();
        if (duration == 0)
        {
            GameTime.timeScale = endValue;
            return null;
        }
        return slowmotionTween =
            Tweening.To(null, () => GameTime.timeScale, v => GameTime.timeScale = v, endValue, duration)
            .SetUnscaled()
            .OnComplete(() =>
            {
                if (GameTime.timeScale == 1)
                    isTimeScaleChanged = false;
                onComplete?.Invoke();
            });
    }

    static void FinishSlowmotion()
    {
        slowmotionTween?.Complete();
        slowmotionTween = null;
    }

    static TimeSpan ToSpan(float seconds) =>
        TimeSpan.FromMilliseconds((long)Math.Round(seconds * 1000.0, MidpointRounding.AwayFromZero));

    static string Part(int value, char unit) => value > 0 ? $"{value}{unit}" : "";
}
