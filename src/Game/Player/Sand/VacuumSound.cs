using System;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Player.Sand;

/// <summary>The motor sings higher the faster sand flows, the sand itself hisses, and a full bag coughs. It sits beside
/// the <see cref="Player_DiggingSand"/>.</summary>
public sealed class VacuumSound : Component
{
    const float LowestPitch = 0.9f;
    const float HighestPitch = 1.4f;
    const float HigherWithEachTier = 0.06f;

    /// <summary>What the best vacuum draws in a second, and the share of it at which the motor is as high as at the end
    /// of its start.</summary>
    const float FullStream = 1600;
    const float StreamAtStart = 0.2f;

    /// <summary>Between two lanes the motor runs on.</summary>
    const float SecondsToStart = 0.5f;
    const float SecondsToRunOn = 0.7f;
    const float SecondsToFollow = 0.2f;

    Player_DiggingSand digging = null!;
    bool isRunning;
    double started;
    double lastDug;
    float drawn;
    float stream;
    float change;

    public required AudioSource start;
    public required AudioSource motor;
    public required AudioSource stop;
    public required AudioSource hiss;
    public required AudioSource cough;

    /// <summary>The motor's own sound, and that of the lent vacuum.</summary>
    public required AudioClip hum;
    public required AudioClip superHum;

    protected override void OnCreate()
    {
        digging = Get<Player_DiggingSand>()!;
        digging.onOverheated += Cough;
        digging.brush.onRecalculateSandPlane += (_, sand) => drawn += sand.deltaVolume;
    }

    protected override void Update()
    {
        if (digging.IsDigging)
        {
            lastDug = GameTime.time;
            if (!isRunning)
                TurnOn();
        }
        else if (isRunning && GameTime.time > lastDug + SecondsToRunOn)
            TurnOff();
        if (isRunning)
            Follow();
    }

    protected override void OnDisable() => isRunning = false;

    float Tier => 1 + HigherWithEachTier * (digging.VgSlot?.TierLevel ?? 0);

    void TurnOn()
    {
        (isRunning, started, stream, change) = (true, GameTime.time, StreamAtStart, 0);
        start.pitch = Tier;
        stop.Stop();
        start.Play();
        motor.clip = digging.IsUsingSuperHoover ? superHum : hum;
        motor.PlayDelayed(SecondsToStart / Tier);
        hiss.Play();
    }

    void TurnOff()
    {
        isRunning = false;
        motor.Stop();
        hiss.Stop();
        stop.pitch = motor.pitch;
        stop.Play();
    }

    void Follow()
    {
        if (GameTime.deltaTime > 0 && GameTime.time > started + SecondsToStart)
            stream = Smooth.Damp(stream, drawn / GameTime.deltaTime / FullStream, ref change, SecondsToFollow,
                GameTime.deltaTime);
        drawn = 0;
        float share = Math.Clamp(stream, 0, 1);
        motor.pitch = float.Lerp(LowestPitch, HighestPitch, share) * Tier;
        hiss.volume = MathF.Sqrt(share);
    }

    void Cough(bool isOverheated)
    {
        if (isOverheated && isRunning)
            cough.Play();
    }
}
