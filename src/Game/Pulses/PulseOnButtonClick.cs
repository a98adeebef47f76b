using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Pulses;

/// <summary>Lets the player feel a click on the button beside it.</summary>
public sealed class PulseOnButtonClick : Component
{
    PulseBehaviour pulse = null!;

    public HapticStrength hapticType = HapticStrength.Light;

    /// <summary>At every click, however fast they come.</summary>
    public bool isSingle = true;

    /// <summary>Takes the pace of the category, otherwise its own range.</summary>
    public bool byType = true;
    public PulseType type;
    public (int slow, int fast) rangeBPM = (240, 240);

    protected override void OnCreate()
    {
        pulse = byType
            ? new PulseBehaviour(type, hapticType, isSingle)
            : new PulseBehaviour(rangeBPM.slow, rangeBPM.fast, hapticType, isSingle);
        Get<Button>()!.onClick += RunPulse;
    }

    public void RunPulse() => pulse.RunPulse();
}
