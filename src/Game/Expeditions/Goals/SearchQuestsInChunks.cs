using System.Linq;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Collects the steps that the cells contain, in the order of their groups.</summary>
public sealed class SearchQuestsInChunks : MainReward
{
    public required string levelName;

    public override void Init()
    {
        var actions = SceneManager.Find<ExpeditionActionsParent>(includeInactive: true);
        foreach (var group in SceneManager.FindAll<ActionsGroup>())
            if (group.levelName == levelName)
                group.transform.SetParent(actions!.transform);
        var steps = SceneManager.FindAll<QuestGroup>().FindAll(group => group.levelName == levelName);
        // OrderBy keeps the order of groups with the same number.
        foreach (var group in steps.OrderBy(static group => group.groupId))
        {
            group.transform.SetParent(Parent!.transform);
            group.Fill();
        }
    }
}
