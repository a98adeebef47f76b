using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Player.Sand;

/// The motor sings higher the more sand flows, the sand itself hisses, and a full bag coughs. It sits beside the
/// <see cref="Player_DiggingSand"/>.
public sealed class VacuumSound : Component
{
    const float LowestPitch = 0.9f, HighestPitch = 1.4f, HigherWithEachTier = 0.06f, SecondsToFollow = 0.2f;

    Player_DiggingSand digging = null!;
    float flow, change;

    public required AudioSource hiss;
    public required AudioSource cough;

    protected override void OnCreate()
    {
        digging = Get<Player_DiggingSand>()!;
        digging.onOverheated += Cough;
    }

    protected override void Update()
    {
        flow = Smooth.Damp(flow, digging.Flow, ref change, SecondsToFollow, GameTime.deltaTime);
        hiss.volume = flow;
        if (digging.IsDigging && !hiss.isPlaying)
            hiss.Play();
        else if (!digging.IsDigging && flow < 0.01f && hiss.isPlaying)
            hiss.Stop();
        if (digging.VgSlot is { } gun && digging.HandView?.SuckingFx.loopSound is { } motor)
            motor.pitch = float.Lerp(LowestPitch, HighestPitch, flow) * (1 + HigherWithEachTier * gun.TierLevel);
    }

    void Cough(bool isOverheated)
    {
        if (isOverheated && flow > 0)
            cough.Play();
    }
}
