using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Pulses;

/// Lets the player feel a click on the button beside it.
public sealed class TapticOnButtonClick : Component
{
    TapticBehaviour taptic = null!;

    public HapticStrength hapticType = HapticStrength.Light;

    /// At every click, however fast they come.
    public bool isSingle = true;

    /// Takes the pace of the category, otherwise its own range.
    public bool byType = true;
    public TapticType type;
    public (int slow, int fast) rangeBPM = (240, 240);

    protected override void OnCreate()
    {
        taptic = byType ? new TapticBehaviour(type, hapticType, isSingle) : new TapticBehaviour(rangeBPM.slow, rangeBPM.fast, hapticType, isSingle);
        Get<Button>()!.onClick += RunTaptic;
    }

    public void RunTaptic() => taptic.RunTaptic();
}
