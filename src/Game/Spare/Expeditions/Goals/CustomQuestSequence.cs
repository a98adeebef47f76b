using Dunefall.Game.Expeditions.Goals;

namespace Dunefall.Game.Spare.Expeditions.Goals;

/// <summary>For a place that already contains its steps: adds nothing.</summary>
public sealed class CustomQuestSequence : MainReward
{
    public override void Init() { }
}
