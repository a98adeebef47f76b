using Dunefall.Engine.Running;
using Dunefall.Game.Quests.Panel;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Continues the step of the village's story that was open when the hero left.</summary>
public sealed class LoadMainQuestInfo : MainReward
{
    public override void Init()
    {
        try
        {
            QuestInfoLoader.Load();
        }
        catch (Exception error)
        {
            Log.Warning("The village's quest can't be read, so its card doesn't appear here");
            Log.Exception(error);
        }
    }
}
