using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Hints;

/// <summary>Draws a line on the ground from the hero to the goal of the current step while he is far from it or can't
/// see it. Belongs on the step's object.</summary>
public sealed class PathToGoal : Component
{
    const float SecondsToReadCard = 1.5f;
    const float SecondsBetweenLooks = 0.3f;
    const float MetresToShowLine = 8;
    const float MetresToHideLine = 4;

    /// <summary>Metres from a spot at which the hero counts as standing there.</summary>
    const float MetresOnSpot = 1;

    /// <summary>Metres from which the hero sees the price and begins to pay.</summary>
    const float MetresInSight = 6;

    /// <summary>Detour on the way to a place for which the player has asked. If it ends at the step's goal, he has come
    /// for the goal.</summary>
    const float MetresOfDetour = 8;

    NavmeshArrow? path;
    Condition? seen;
    bool hasGoal;
    bool isLeading;
    float pause = SecondsToReadCard;

    /// <summary>Leads the line here instead of to the goal's own place.</summary>
    public Transform? target;

    /// <summary>True if sand blocks the way to the goal and the vacuum's bag is too full to clear it.</summary>
    public bool IsBarred { get; private set; }

    ConditionValidator Step => field ??= Get<ConditionValidator>()!;
    Transform Hero => field ??= DiNodeExternal.Get<PlayerRoot>()!.transform;

    protected override void OnStart()
    {
        path = DiNodeExternal.Get<NavmeshArrow>();
        path?.SetTargetAsked(null);
        Enabled = path is not null && !Step.IsDone;
    }

    protected override void Update()
    {
        pause -= GameTime.deltaTime;
        if (pause > 0)
            return;
        pause = SecondsBetweenLooks;
        var goal = Step.IsDone ? null : FindGoal();
        IsBarred = goal is { } far && path!.IsBarred(far.Target);
        if (goal is { } near && Away(near.Target.Point) < MetresInSight && path!.DetourMetres > MetresOfDetour)
            path.SetTargetAsked(null);
        if (goal is { } open && !IsBarred && !path!.IsAsked)
            Lead(open.Target, open.IsSpot);
        else
            Rest();
        Enabled = !Step.IsDone;
    }

    protected override void OnDisable() => Rest();

    /// <summary>Draws the line again because the player has asked for it, even if he has looked for something else in
    /// the meantime, or has already seen the goal.</summary>
    public void LeadAgain()
    {
        path?.SetTargetAsked(null);
        seen = null;
        isLeading = true;
        pause = 0;
    }

    /// <summary>Returns the place of the nearest open goal, and whether the hero has to stand exactly there. A goal for
    /// which he lacks something no longer counts once he has seen it.</summary>
    (LineTarget Target, bool IsSpot)? FindGoal()
    {
        (LineTarget Target, bool IsSpot)? nearest = null;
        foreach (var condition in Step.conditionArray.Conditions)
        {
            if (condition.IsDone || condition is not IConditionPlace goal
                || goal.FindPlace(Hero.Position) is not { } place)
                continue;
            place = target?.Position ?? place;
            if (Away(place) < MetresInSight)
                seen = condition;
            if ((seen != condition || goal.IsPrepared)
                && (nearest is not { } other || Away(place) < Away(other.Target.Point)))
                nearest = (new(place, goal.CanBeginAt), goal.IsSpot);
        }
        return nearest;
    }

    float Away(Vector3 place) => Vector3.Distance(place, Hero.Position);

    /// <summary>Draws the line. Close to the goal it is hidden, but this goal still keeps other hints from drawing
    /// one.</summary>
    void Lead(LineTarget to, bool isSpot)
    {
        hasGoal = true;
        path!.SetActiveByQuest(true);
        path.Enabled = isLeading = NeedsLine(to, isSpot);
        path.SetTarget(to);
    }

    /// <summary>Returns whether a goal is far to walk, such as behind a wall, or out of the picture, which is narrow on
    /// a phone held upright. Once the line is there, it leads all the way. To a spot, there is always a line.</summary>
    bool NeedsLine(LineTarget to, bool isSpot)
    {
        float metres = path!.MeasureWay(to);
        if (isSpot)
            return metres > MetresOnSpot;
        return metres > MetresToHideLine
            && (isLeading || metres > MetresToShowLine || !CameraHandler.IsAway && !FreeScreen.Shows(to.Point));
    }

    void Rest()
    {
        if (hasGoal)
            path!.SetActiveByQuest(false);
        hasGoal = isLeading = false;
    }
}
