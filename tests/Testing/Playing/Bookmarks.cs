using System.IO;
using System.Linq;
using Dunefall.Content;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Testing;

/// <summary>Keeps a save of each moment of a story at which somebody or something has changed, together with the goals
/// that were open. Later the game can be started again from all of them.</summary>
sealed class Bookmarks(Stage stage, string folder)
{
    sealed record Bookmark(string Step, string Scene, DateTime Time, string Save, HashSet<string> OpenGoals);

    const double SecondsBetweenLooks = 1;

    /// <summary>Seconds after which a restarted game has begun the current step.</summary>
    const double SecondsToBegin = 0.3;

    readonly string file = Path.Combine(folder, "persistent", "Saves", "save_default.json");
    readonly List<Bookmark> all = [];
    string last = "";
    double nextLook;

    static World? World => World.actualWorld;

    /// <summary>Keeps a save if something has changed. Must be called in every frame.</summary>
    public void Look(string step)
    {
        if (stage.Clock.Seconds < nextLook || World is null || !User.GetInput().IsPlaceSeen || IsPaying)
            return;
        nextLook = stage.Clock.Seconds + SecondsBetweenLooks;
        string now = step + string.Join(",", World.All<VillagerState>()
            .Where(static one => one.sceneObject.IsActive || one.IsInsideDorm)
            .Select(static one => one.sceneObject.name + one.Action));
        if (now == last)
            return;
        last = now;
        User.GetData().SaveData();
        all.Add(new(step, SceneManager.Active.Name, stage.Clock.UtcNow, File.ReadAllText(file),
            [.. FindGoals(static (step, goal) => step.IsInit && !step.IsDone && !goal.IsDone)]));
    }

    /// <summary>Starts the game from each save, and returns the goals that are over although they were open.</summary>
    public IEnumerable<string> FindGoalsReachedByRestarts()
    {
        foreach (var one in all)
        {
            ProcessState.Reset();
            stage.Clock.Skip(one.Time - stage.Clock.UtcNow);
            File.WriteAllText(file, one.Save);
            Launch.Begin(folder, one.Scene);
            stage.Run(SecondsToBegin);
            foreach (string goal in FindGoals(static (step, goal) => step.IsDone || goal.IsDone))
                if (one.OpenGoals.Contains(goal))
                    yield return $"{goal}, during the step {one.Step}";
        }
    }

    /// <summary>Returns true while something that is paid for is nearly ready. After a restart it is ready at
    /// once.</summary>
    static bool IsPaying => Array.Exists(World!.UpgradePanels,
        static panel => panel.IsProcessUpdate && panel.Up_Timer?.ProcessTimer.IsProcess != true);

    static IEnumerable<string> FindGoals(Func<ConditionValidator, Condition, bool> fits) =>
        from step in SceneManager.FindAll<ConditionValidator>()
        from goal in step.conditionArray.Conditions.Index()
        where fits(step, goal.Item) && !IsNearlyReached(goal.Item)
        select $"goal {goal.Index + 1} of {step.sceneObject.name}";

    /// <summary>Returns true if the goal is reached without the hero, by a villager who has come home with
    /// him.</summary>
    static bool IsNearlyReached(Condition goal) =>
        goal is OnAnyVillagerArrived or OnVillagerRescued { villager.Action: ActionType.SettleInVillage };
}
