using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Sand;

/// <summary>Lets the <see cref="SoundManager"/> play the sounds of the vacuum. The faster sand flows, the higher the
/// motor sounds and the louder the sand hisses. A full bag makes the vacuum cough. This component has to be on the same
/// object as <see cref="Player_DiggingSand"/>.</summary>
public sealed class VacuumSound : Component
{
    const float LowestPitch = 0.9f;
    const float HighestPitch = 1.4f;
    const float PitchPerTier = 0.06f;

    /// <summary>Volume of sand that the best vacuum draws in one second.</summary>
    const float FullStream = 1600;

    /// <summary>Share of the full stream at which the motor sounds as high as at the end of its starting
    /// sound.</summary>
    const float StreamAtStart = 0.2f;

    const float SecondsToStart = 0.5f;

    /// <summary>The motor runs on for a moment after digging, so that it doesn't stop between two lanes.</summary>
    const float SecondsToRunOn = 0.7f;
    const float SecondsToFollow = 0.2f;

    Player_DiggingSand Digging => field ??= Get<Player_DiggingSand>()!;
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

    /// <summary>Sound of the motor of the hero's own vacuum.</summary>
    public required AudioClip hum;

    /// <summary>Sound of the motor of the lent vacuum.</summary>
    public required AudioClip superHum;

    protected override void OnCreate()
    {
        Digging.onOverheated += Cough;
        Digging.brush.onRecalculateSandPlane += (_, sand) => drawn += sand.deltaVolume;
    }

    protected override void Update()
    {
        if (Digging.IsDigging)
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

    float Tier => 1 + PitchPerTier * (Digging.VgSlot?.TierLevel ?? 0);

    void TurnOn()
    {
        (isRunning, started, stream, change) = (true, GameTime.time, StreamAtStart, 0);
        start.pitch = Tier;
        stop.Stop();
        Play(start);
        motor.clip = Digging.IsUsingSuperHoover ? superHum : hum;
        motor.PlayDelayed(SecondsToStart / Tier);
        Play(hiss);
    }

    void TurnOff()
    {
        isRunning = false;
        motor.Stop();
        hiss.Stop();
        stop.pitch = motor.pitch;
        Play(stop);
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
            Play(cough);
    }

    static void Play(AudioSource sound) => SoundManager.Instance?.PlaySound(sound);
}
