using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when every building and tool has its highest level. This is what remains to do after the
/// story.</summary>
public sealed class OnEverythingUpgraded : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount,
    IConditionPlace
{
    const float SecondsBetweenLooks = 1;

    IUpgradePanelHolder[] all = [];
    float pause;

    public int currentCount { get; private set; }
    public int maxCount { get; private set; }

    public override void InitCondition(SceneObject owner)
    {
        all = World.actualWorld?.All<IUpgradePanelHolder>() ?? [];
        foreach (var one in all)
            maxCount += one.GetLevelsInfo().Count;
    }

    public override void Update()
    {
        pause -= GameTime.deltaTime;
        if (pause > 0)
            return;
        pause = SecondsBetweenLooks;
        int reached = 0;
        foreach (var one in all)
            reached += one.UpgradePanel.CurrentLevel;
        if (reached == currentCount)
            return;
        currentCount = reached;
        Progress = (float)reached / maxCount;
        if (reached >= maxCount)
            CompleteCondition();
    }

    public override void ForceCompleteCondition()
    {
        foreach (var one in all)
            while (!one.UpgradePanel.IsMaxLevel)
                OnBuildingUpdgraded.Grow(one);
        CompleteCondition();
    }

    /// <summary>Leads to the upgrades that the hero can pay for now.</summary>
    public void FindPlaces(List<Place> found)
    {
        foreach (var one in all)
            if (one.UpgradePanel is { IsActiveAndEnabled: true, CanBuy: true } panel
                && panel.Get<PanelLook>()?.Spot is { } place)
                found.Add(place);
    }

    /// <summary>Shows the nearest upgrade that the hero can pay for, or else one for which he can save up.</summary>
    public void ShowTutorial()
    {
        var hero = Node.GetExternal<PlayerRoot>()!.transform.Position;
        var panel = Nearest(hero, static panel => panel.CanBuy)
            ?? Nearest(hero, static panel => !panel.IsMaxLevel && !panel.IsLocked)
            ?? Nearest(hero, static panel => !panel.IsMaxLevel);
        if (panel is not null)
            CameraStaticService.ShowTutorCamera(panel.transform);
    }

    /// <summary>Finds the nearest wanted panel. Runs several times a second, so it allocates nothing.</summary>
    UpgradePanel? Nearest(Vector3 hero, Func<UpgradePanel, bool> isWanted)
    {
        UpgradePanel? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var one in all)
            if (one.UpgradePanel is { IsActiveAndEnabled: true } panel && isWanted(panel)
                && Vector3.DistanceSquared(panel.transform.Position, hero) is var away && away < least)
            {
                nearest = panel;
                least = away;
            }
        return nearest;
    }
}
