using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// Gives each level its steps and its goal.
public sealed class ExpeditionGoal : Component
{
    public sealed class GoalData
    {
        /// Of a visit of the story: how it is called.
        public string Label = "";
        public MainReward? Reward;
    }

    /// One for each level, and one for all.
    public GoalData[] goalDatas = [];
    public GoalData? globalGoal;

    public void GenerateGoal(int level)
    {
        if (level >= 0 && level < goalDatas.Length)
            goalDatas[level].Reward?.Init();
        globalGoal?.Reward?.Init();
    }

    /// Whoever leaves that visit before its end will find it as it was.
    public static bool IsSearch(string label) => label != "" && SceneManager.FindAll<ExpeditionGoal>(includeInactive: true)
        .Exists(goals => Array.Exists(goals.goalDatas, one => one.Label == label && one.Reward is SearchQuestsInChunks));
}
