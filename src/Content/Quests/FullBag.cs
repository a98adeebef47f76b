using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Production;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Content.Quests;

/// <summary>Beside the story: whoever can't carry any more sand is led to where he gets rid of it whenever the story
/// has nothing else for him, and it blinks.</summary>
static class FullBag
{
    public static SceneObject Compose(SceneObject place, string machine)
    {
        var sieve = new Things(place)[machine];
        SceneObject front = new("Front", at: new Vector3(0, 0, -1.3f));
        var blinking = new Blinking { Enabled = false };
        sieve.Add(front, blinking);
        return new SceneObject("Full Bag") { Whenever(isFull: true), Whenever(isFull: false) };

        SceneObject Whenever(bool isFull)
        {
            var watch = new ConditionValidator
            {
                needLoadSaves = false,
                conditionArray = { Conditions = [new OnFullSandCapacity { completeOnFull = isFull, cargo = sieve.Get<ResourcesFactory>()!.input.cargo }] },
            };
            return new SceneObject(isFull ? "Full" : "Free Again")
            {
                watch,
                new TemplateSaveKeysContainer { keys = { [watch] = isFull ? "bag full" : "bag free" } },
                new GameActionOnValidation
                {
                    events =
                    [
                        new SetActiveComponent { component = blinking, state = isFull },
                        new SetPlayerArrowTarget { target = front.transform, enable = isFull },
                    ],
                },
            };
        }
    }
}
