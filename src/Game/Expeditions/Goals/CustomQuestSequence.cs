namespace Dunefall.Game.Expeditions.Goals;

/// <summary>The place has its steps already.</summary>
public sealed class CustomQuestSequence : MainReward
{
    public override void Init() { }
}
