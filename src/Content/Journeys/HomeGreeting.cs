using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Homecoming;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Content.Journeys;

/// <summary>Lets neighbours greet the hero when he comes home from a journey, even if he brings nobody along. The
/// journey leaves a note in the saved game, and the village reacts to it.</summary>
static class HomeGreeting
{
    const string Key = "came_home";
    const string JourneyFinished = "finished";
    const string HeroGreeted = "greeted";

    public static SceneObject OnJourney(SceneObject wayOut) =>
        Watch("Journey Over", new OnPlayerCloseToPoint { targetPoint = wayOut.transform, isExpedition = true },
            Write(JourneyFinished));

    public static SceneObject InVillage(Welcoming village) => Watch(
        "Greeting",
        new OnFindSavedKey { key = Key, value = JourneyFinished },
        Write(HeroGreeted),
        new CustomAction { onActionFire = village.Hail });

    static GameAction Write(string value) =>
        new Set_SaveKey { key = Key, value = value, executeAt = GameActionExecuteAt.Complete };

    static SceneObject Watch(string name, Condition condition, params GameAction[] deeds)
    {
        var watch = new ConditionValidator
        {
            needLoadSaves = false, validateOnLoadIfDone = true, conditionArray = { Conditions = [condition] }
        };
        return new(name)
        {
            watch, new TemplateSaveKeysContainer { keys = { [watch] = name } },
            new GameActionOnValidation { events = [.. deeds] }
        };
    }
}
