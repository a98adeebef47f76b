using System;
using Dunefall.Content.Quests;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Content.Journeys;

/// <summary>What the hero goes somewhere for: the text's key, the text and a model for the travelling card. It counts as soon as it is so,
/// in whichever order he does things.</summary>
sealed record Aim(string Key, string Text, string Picture, Func<Things, Condition> IsReached)
{
    /// <summary>What the village has of it. As long as that is missing, the place waits for the hero as he leaves it.</summary>
    public ExpeditionTreasureType? Find { get; init; }

    /// <summary>The one who goes home with him then.</summary>
    public string? Who { get; init; }

    public SceneObject Watch(Things place)
    {
        var watch = new ConditionValidator { needLoadSaves = false, conditionArray = { Conditions = [IsReached(place)] } };
        watch.onValidated += () =>
        {
            DiNodeExternal.Get<ExpeditionSceneService>()!.Data.Reach(Find);
            User.GetData().SaveAfterFrame();
        };
        if (Who is not null)
            place[Who].Add(new GoneHome { find = Find! });
        return new SceneObject(Key) { watch, new TemplateSaveKeysContainer { keys = { [watch] = Key } } };
    }
}
