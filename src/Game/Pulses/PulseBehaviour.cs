using System;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Pulses;

/// <summary>Lets the player feel one kind of work in the hand: an impulse for each request, or a pulse that gets faster
/// as the work gets stronger. Each feature owns its own.</summary>
public sealed class PulseBehaviour
{
    readonly PulseType pulseType;
    readonly HapticStrength hapticType;
    readonly bool instanceSingle;
    readonly bool manualTimer;
    int minBPM;
    int maxBPM;
    float minDelay = -1;
    float maxDelay = -1;
    float timer;
    double lastTimePulse = -1;

    /// <summary>At the category's pace. Single ones answer every request at once; a manual timer is moved by
    /// <see cref="UpdateTimer"/>, an automatic one by the requests.</summary>
    public PulseBehaviour(PulseType pulseType, HapticStrength hapticType = HapticStrength.Light,
        bool instanceSingle = false, bool manualTimer = false)
    {
        this.pulseType = pulseType;
        this.hapticType = hapticType;
        this.instanceSingle = instanceSingle;
        this.manualTimer = manualTimer;
        var config = PulseConfig.GetInstance();
        SetPace(config.GetMinBPM(pulseType), config.GetMaxBPM(pulseType));
    }

    /// <summary>At a pace of its own.</summary>
    public PulseBehaviour(int min, int max, HapticStrength hapticType = HapticStrength.Light,
        bool instanceSingle = false, bool manualTimer = false)
    {
        this.hapticType = hapticType;
        this.instanceSingle = instanceSingle;
        this.manualTimer = manualTimer;
        SetPace(min, max);
    }

    /// <summary>From 0, the slow pace, to 1, the fast one.</summary>
    public void RunPulse(float lerp = 0)
    {
        if (!HapticDevice.isEnabled || !PulseConfig.GetInstance().isEnable || IsSilent)
            return;
        FollowConfig();
        lerp = Math.Clamp(lerp, 0, 1);
        if (instanceSingle || IsTimerReady(lerp))
            PlayPulse(lerp);
    }

    /// <summary>Once a frame, by the owner of a manual timer.</summary>
    public void UpdateTimer() => timer += GameTime.deltaTime;

    bool IsSilent => minBPM == 0 && maxBPM == 0;

    void FollowConfig()
    {
        if (pulseType == PulseType.Default)
            return;
        var config = PulseConfig.GetInstance();
        int min = config.GetMinBPM(pulseType);
        int max = config.GetMaxBPM(pulseType);
        if (min != minBPM || max != maxBPM)
            SetPace(min, max);
    }

    /// <summary>A new pace begins with its first pulse due.</summary>
    void SetPace(int min, int max)
    {
        minBPM = min;
        maxBPM = max;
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

    /// <summary>At most once a frame.</summary>
    void PlayPulse(float lerp)
    {
        if (lastTimePulse == GameTime.time)
            return;
        lastTimePulse = GameTime.time;
        HapticDevice.Play(hapticType);
        if (PulseConfig.GetInstance().isEnableLogs)
            Log.Message(
                $"haptic = {hapticType}, {pulseType}, lerp = {lerp}, BPM = {minBPM + (maxBPM - minBPM) * lerp}");
    }
}
