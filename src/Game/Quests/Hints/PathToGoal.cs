using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Hints;

/// <summary>Leads the hero along the ground to what his step is about, as long as he is far from it. It shares its object with the
/// step.</summary>
public sealed class PathToGoal : Component
{
    const float SecondsToRead = 1.5f, SecondsBetweenLooks = 0.3f, Far = 8, Near = 4;

    ConditionValidator step = null!;
    NavmeshArrow? path;
    Transform hero = null!;
    Condition? seen;
    bool isLeading;
    float pause = SecondsToRead;

    /// <summary>Instead of where the goal is.</summary>
    public Transform? target;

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
        // Somebody else leads him.
        if (!isLeading && path!.Enabled)
            return;
        if (FindGoal() is not { } place)
            Lead(false);
        else
        {
            Lead(Vector3.Distance(place, hero.Position) > (isLeading ? Near : Far));
            path!.SetTarget(place);
        }
        Enabled = !step.IsDone;
    }

    protected override void OnDisable()
    {
        if (isLeading)
            Lead(false);
    }

    Vector3? FindGoal()
    {
        foreach (var condition in step.conditionArray.Conditions)
            if (condition is IConditionPlace { } goal && !condition.IsDone && !step.IsDone && goal.FindPlace(hero.Position) is { } place)
            {
                place = target?.Position ?? place;
                if (Vector3.Distance(place, hero.Position) < Near)
                    seen = condition;
                return seen == condition && !goal.IsPrepared ? null : place;
            }
        return null;
    }

    void Lead(bool value)
    {
        if (isLeading == value)
            return;
        isLeading = path!.Enabled = value;
        path.SetActiveByQuest(value);
    }
}
