using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Reports;

namespace Dunefall.Game.Villagers.Tasks.Village;

public sealed class SendTrackSaveEvent : TreeTask
{
    protected override void Begin()
    {
        CustomEventsService.Track_Rescue_Npc();
        Succeed();
    }
}
