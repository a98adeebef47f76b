using System.Linq;
using Dunefall.Content.Mining;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Testing;

/// <summary>Asks whether the game goes on, whatever a player has done.</summary>
sealed class Checkup(Stage stage)
{
    /// <summary>Seconds of game time after which the slowest building is ready and the longest scene is over.</summary>
    const double MostSeconds = 120;

    /// <summary>Returns what no longer works, or null if all is well. <paramref name="step"/> is the step of the story
    /// that was finished or paid for before.</summary>
    public string? FindFault(ConditionValidator step) =>
        AskAll(step) ?? stage.Problems.FirstOrDefault(static text => text.Contains("Exception: "))?.Split('\n')[0];

    /// <summary>Closes all windows and asks the questions one after the other, until the player leaves the
    /// place.</summary>
    string? AskAll(ConditionValidator step)
    {
        var place = SceneManager.Active;
        foreach (var (fault, isFine) in Questions(step))
            for (double start = stage.Clock.Seconds; KeyFocus.Owner is not null || !isFine();)
            {
                if (stage.Clock.Seconds > start + MostSeconds)
                    return fault;
                if (KeyFocus.Owner is not null)
                    Touches.Script.PressKey(MenuKey.Back);
                stage.Run(1);
                if (SceneManager.Active != place)
                    return null;
            }
        return null;
    }

    /// <summary>Returns the questions, and for each one what is wrong if the answer stays no.</summary>
    IEnumerable<(string Fault, Func<bool> IsFine)> Questions(ConditionValidator step)
    {
        yield return ("a window stays open", static () => true);
        // There is no hero on the map.
        if (SceneManager.Find<PlayerRoot>()?.transform is not { } hero)
            yield break;
        // The step is destroyed if the player has left its place, even if he is back already.
        if (step != null)
        {
            yield return ("what was paid for is never built", () => step.IsDone);
            var story = step.GetInParents<ValidatorsSequence>()!;
            yield return ("the next step never begins", () => story.lastActivatedQuest != step);
        }
        // Scenes go before news, so they are over once it has been read.
        bool isRead = false;
        var news = UIManager.GetModule<UIRibbon>()!.Announce("It rains!");
        news.onSeen = () => isRead = true;
        Spotlight.Await(news);
        yield return ("news never comes", () => isRead);
        yield return ("the hero can't walk", () => CanWalk(hero));
        // The hero strikes nothing while he swims, so he walks on before each try.
        yield return ("the hero strikes nothing", () => CanWalk(hero) && CanStrike(hero));
    }

    bool CanWalk(Transform hero) =>
        Array.Exists([Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY], direction =>
        {
            var place = hero.Position;
            Touches.Script.Steer(direction);
            stage.Run(0.7);
            Touches.Script.Steer(Vector2.Zero);
            return Vector3.Distance(place, hero.Position) > 0.5f;
        });

    /// <summary>Puts a jug before the hero, and returns whether he smashes it.</summary>
    bool CanStrike(Transform hero)
    {
        var jug = Mineable.Jug.Spawn(hero.Position + hero.Forward).Get<ExtractableResource>()!;
        stage.Run(2);
        return jug.IsFelled();
    }
}
