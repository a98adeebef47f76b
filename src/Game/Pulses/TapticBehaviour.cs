using System;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Pulses;

/// Lets the player feel one kind of work in the hand: an impulse for each request, or a pulse that gets faster as the
/// work gets stronger. Each feature owns its own.
public sealed class TapticBehaviour
{
    readonly TapticType tapticType;
    readonly HapticStrength hapticType;
    readonly bool instanceSingle, manualTimer;
    int minBPM, maxBPM;
    float minDelay = -1, maxDelay = -1, timer;
    double lastTimeTaptic = -1;

    /// At the category's pace. Single ones answer every request at once; a manual timer is moved by
    /// <see cref="UpdateTimer"/>, an automatic one by the requests.
    public TapticBehaviour(TapticType tapticType, HapticStrength hapticType = HapticStrength.Light, bool instanceSingle = false, bool manualTimer = false)
    {
        (this.tapticType, this.hapticType, this.instanceSingle, this.manualTimer) = (tapticType, hapticType, instanceSingle, manualTimer);
        var config = TapticConfig.GetInstance();
        SetPace(config.GetMinBPM(tapticType), config.GetMaxBPM(tapticType));
    }

    /// At a pace of its own.
    public TapticBehaviour(int min, int max, HapticStrength hapticType = HapticStrength.Light, bool instanceSingle = false, bool manualTimer = false)
    {
        (this.hapticType, this.instanceSingle, this.manualTimer) = (hapticType, instanceSingle, manualTimer);
        SetPace(min, max);
    }

    /// From 0, the slow pace, to 1, the fast one.
    public void RunTaptic(float lerp = 0)
    {
        if (!HapticDevice.isEnabled || !TapticConfig.GetInstance().isEnable || IsSilent)
            return;
        FollowConfig();
        lerp = Math.Clamp(lerp, 0, 1);
        if (instanceSingle || IsTimerReady(lerp))
            PlayTaptic(lerp);
    }

    /// Once a frame, by the owner of a manual timer.
    public void UpdateTimer() => timer += GameTime.deltaTime;

    bool IsSilent => minBPM == 0 && maxBPM == 0;

    void FollowConfig()
    {
        if (tapticType == TapticType.Default)
            return;
        var config = TapticConfig.GetInstance();
        int min = config.GetMinBPM(tapticType), max = config.GetMaxBPM(tapticType);
        if (min != minBPM || max != maxBPM)
            SetPace(min, max);
    }

    /// A new pace begins with its first pulse due.
    void SetPace(int min, int max)
    {
        (minBPM, maxBPM) = (min, max);
        minDelay = 60f / min;
        if (maxDelay != 60f / max)
            timer = maxDelay = 60f / max;
    }

    bool IsTimerReady(float lerp)
    {
        if (timer < minDelay + (maxDelay - minDelay) * lerp)
        {
            if (!manualTimer)
                timer += GameTime.deltaTime;
            return false;
        }
        timer = 0;
        return true;
    }

    /// At most once a frame.
    void PlayTaptic(float lerp)
    {
        if (lastTimeTaptic == GameTime.time)
            return;
        lastTimeTaptic = GameTime.time;
        HapticDevice.Play(hapticType);
        if (TapticConfig.GetInstance().isEnableLogs)
            Log.Message($"haptic = {hapticType}, {tapticType}, lerp = {lerp}, BPM = {minBPM + (maxBPM - minBPM) * lerp}");
    }
}
