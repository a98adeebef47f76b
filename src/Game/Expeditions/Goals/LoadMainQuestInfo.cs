using Dunefall.Engine.Running;
using Dunefall.Game.Quests.Panel;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Continues the step of the village's story that was open when the hero left.</summary>
public sealed class LoadMainQuestInfo : MainReward
{
    /// <summary>The object below which the step is placed. When null, it belongs to none.</summary>
    public Transform? questParent;

    /// <summary>Added beside the step if its goals continue here.</summary>
    public Template? quest;

    public override void Init()
    {
        try
        {
            QuestInfoLoader.Load(questParent, quest);
        }
        catch (Exception error)
        {
            Log.Warning("The village's quest can't be read, so its card doesn't appear here");
            Log.Exception(error);
        }
    }
}
