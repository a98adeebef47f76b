using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Hints;

/// <summary>Leads the hero along the ground to what his step is about, as long as he is far from it. It shares its
/// object with the step.</summary>
public sealed class PathToGoal : Component
{
    const float SecondsToRead = 1.5f;
    const float SecondsBetweenLooks = 0.3f;
    const float Far = 8;
    const float Near = 4;

    /// <summary>From there he sees what it costs, and begins to pay.</summary>
    const float InSight = 6;

    ConditionValidator step = null!;
    NavmeshArrow? path;
    Transform hero = null!;
    Condition? seen;
    bool hasGoal;
    bool isLeading;
    float pause = SecondsToRead;

    /// <summary>Instead of where the goal is.</summary>
    public Transform? target;

    /// <summary>Whether only sand bars the way to the goal, and the hero has no room for it.</summary>
    public bool IsBarred { get; private set; }

    protected override void OnStart()
    {
        (step, path) = (Get<ConditionValidator>()!, DiNodeExternal.Get<NavmeshArrow>());
        hero = DiNodeExternal.Get<PlayerRoot>()!.transform;
        Enabled = path is not null && !step.IsDone;
    }

    protected override void Update()
    {
        pause -= GameTime.deltaTime;
        if (pause > 0)
            return;
        pause = SecondsBetweenLooks;
        var goal = step.IsDone ? null : FindGoal();
        IsBarred = goal is { } far && path!.IsBarred(far);
        if (goal is { } place && !IsBarred)
            Lead(place);
        else
            Rest();
        Enabled = !step.IsDone;
    }

    protected override void OnDisable() => Rest();

    /// <summary>The nearest of those that are open.</summary>
    Vector3? FindGoal()
    {
        Vector3? nearest = null;
        foreach (var condition in step.conditionArray.Conditions)
        {
            if (condition.IsDone || condition is not IConditionPlace goal
                || goal.FindPlace(hero.Position) is not { } place)
                continue;
            place = target?.Position ?? place;
            if (Away(place) < InSight)
                seen = condition;
            if ((seen != condition || goal.IsPrepared) && (nearest is not { } other || Away(place) < Away(other)))
                nearest = place;
        }
        return nearest;
    }

    float Away(Vector3 place) => Vector3.Distance(place, hero.Position);

    /// <summary>Beside the goal no line is needed, and nobody else draws one.</summary>
    void Lead(Vector3 place)
    {
        hasGoal = true;
        path!.SetActiveByQuest(true);
        path.Enabled = isLeading = Away(place) > (isLeading ? Near : Far);
        path.SetTarget(place);
    }

    void Rest()
    {
        if (hasGoal)
            path!.SetActiveByQuest(false);
        hasGoal = isLeading = false;
    }
}
