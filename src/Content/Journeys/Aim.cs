using Dunefall.Content.Quests;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Quests.Actions;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Content.Journeys;

/// <summary>A reason to travel: the key of its text, the English text, and the model shown on the travelling card. An
/// aim is reached as soon as its condition is true, in whichever order the hero does things.</summary>
sealed record Aim(string Key, string Text, string Picture, Func<Things, Condition> IsReached)
{
    /// <summary>What the village gains when this aim is reached. As long as the village lacks it, the place stays as
    /// the hero left it.</summary>
    public ExpeditionTreasureType? Find { get; init; }

    /// <summary>Name of the person or animal that goes home with the hero once the aim is reached.</summary>
    public string? Who { get; init; }

    public SceneObject Watch(Things place)
    {
        var watch =
            new ConditionValidator { needLoadSaves = false, conditionArray = { Conditions = [IsReached(place)] } };
        List<GameAction> reached = [new CustomAction { onActionFire = CheckGoal }];
        if (Find is { } find)
            reached.Insert(0, new CompleteTreasure { threasure = find });
        if (Who is not null)
            place[Who].Add(new GoneHome { find = Find! });
        return new SceneObject(Key)
        {
            watch, new TemplateSaveKeysContainer { keys = { [watch] = Key } },
            new GameActionOnValidation { events = reached }
        };
    }

    static void CheckGoal()
    {
        DiNodeExternal.Get<ExpeditionSceneService>()!.TreasureCheck();
        User.GetData().SaveAfterFrame();
    }
}
