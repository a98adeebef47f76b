using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Pulses;

/// <summary>Makes the device vibrate when the button beside this component is clicked.</summary>
public sealed class PulseOnButtonClick : Component
{
    PulseBehaviour Pulse => field ??= byType
        ? new PulseBehaviour(type, hapticType, isSingle)
        : new PulseBehaviour(rangeBPM.slow, rangeBPM.fast, hapticType, isSingle);

    public HapticStrength hapticType = HapticStrength.Light;

    /// <summary>Gives an impulse for every click, however fast the player clicks.</summary>
    public bool isSingle = true;

    /// <summary>Uses the pace of the category instead of <see cref="rangeBPM"/>.</summary>
    public bool byType = true;
    public PulseType type;
    public (int slow, int fast) rangeBPM = (240, 240);

    protected override void OnCreate() => Get<Button>()!.onClick += RunPulse;

    public void RunPulse() => Pulse.RunPulse();
}
