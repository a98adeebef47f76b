namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Adds the steps and the main goal of a level.</summary>
public sealed class ExpeditionGoal : Component
{
    public sealed class GoalData
    {
        /// <summary>Name of the story's journey. Empty for an ordinary level.</summary>
        public string Label = "";
        public MainReward? Reward;
    }

    /// <summary>Steps and main goal of each level.</summary>
    public GoalData[] goalDatas = [];

    /// <summary>Steps that are added to every level.</summary>
    public GoalData? globalGoal;

    public void GenerateGoal(int level)
    {
        if (level >= 0 && level < goalDatas.Length)
            goalDatas[level].Reward?.Init();
        globalGoal?.Reward?.Init();
    }
}
