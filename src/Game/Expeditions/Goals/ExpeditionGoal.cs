using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Gives each level its steps and its goal.</summary>
public sealed class ExpeditionGoal : Component
{
    public sealed class GoalData
    {
        /// <summary>Of a visit of the story: how it is called.</summary>
        public string Label = "";
        public MainReward? Reward;
    }

    /// <summary>One for each level, and one for all.</summary>
    public GoalData[] goalDatas = [];
    public GoalData? globalGoal;

    public void GenerateGoal(int level)
    {
        if (level >= 0 && level < goalDatas.Length)
            goalDatas[level].Reward?.Init();
        globalGoal?.Reward?.Init();
    }
}
