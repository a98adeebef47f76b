namespace Dunefall.Game.Expeditions.Goals;

/// <summary>For a place that already contains its steps: adds nothing. Not used by the village yet.</summary>
public sealed class CustomQuestSequence : MainReward
{
    public override void Init() { }
}
