using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Pulses;

/// <summary>Makes the device vibrate for one kind of work: an impulse for each request, or a pulse that gets faster as
/// the work gets stronger. Each feature has its own object of this class.</summary>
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

    /// <summary>Uses the pace of a category. If <paramref name="instanceSingle"/> is true, every request gives an
    /// impulse at once. Otherwise a timer decides. It is moved by the requests, or by <see cref="UpdateTimer"/> if
    /// <paramref name="manualTimer"/> is true.</summary>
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

    /// <summary>Uses a pace of its own, between <paramref name="min"/> and <paramref name="max"/> beats per
    /// minute.</summary>
    public PulseBehaviour(int min, int max, HapticStrength hapticType = HapticStrength.Light,
        bool instanceSingle = false, bool manualTimer = false)
    {
        this.hapticType = hapticType;
        this.instanceSingle = instanceSingle;
        this.manualTimer = manualTimer;
        SetPace(min, max);
    }

    /// <summary>Requests an impulse. <paramref name="lerp"/> sets the pace, from 0 for the slowest to 1 for the
    /// fastest.</summary>
    public void RunPulse(float lerp = 0)
    {
        if (!HapticDevice.isEnabled || !PulseConfig.GetInstance().isEnable || IsSilent)
            return;
        FollowConfig();
        lerp = Math.Clamp(lerp, 0, 1);
        if (instanceSingle || IsTimerReady(lerp))
            PlayPulse(lerp);
    }

    /// <summary>Moves a manual timer. Its owner has to call this once in every frame.</summary>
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

    /// <summary>Changes the pace, and sets the timer so that the first impulse comes soon.</summary>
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

    /// <summary>Gives an impulse, but not more than one in a frame.</summary>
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
