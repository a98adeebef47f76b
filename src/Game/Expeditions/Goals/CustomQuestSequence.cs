namespace Dunefall.Game.Expeditions.Goals;

/// The place has its steps already.
public sealed class CustomQuestSequence : MainReward
{
    public override void Init() { }
}
