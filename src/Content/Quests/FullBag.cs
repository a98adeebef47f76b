using Dunefall.Engine.Running;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Content.Quests;

/// <summary>Helps a hero whose bag is full of sand, outside the story. A machine that takes the sand blinks. While the
/// story draws no line on the ground, a line leads the hero to what the current step lacks, or else to that
/// machine.</summary>
static class FullBag
{
    public static SceneObject Compose(SceneObject place, string machine)
    {
        var sieve = new Things(place)[machine];
        SceneObject front = new("Front", at: new Vector3(0, 0, -1.3f));
        var blinking = new Blinking { Enabled = false };
        var way = new LineToMachine(front.transform) { Enabled = false };
        sieve.Add(front, blinking);
        return new SceneObject("Full Bag") { way, ComposeWatch(isFull: true), ComposeWatch(isFull: false) };

        SceneObject ComposeWatch(bool isFull)
        {
            var watch = new ConditionValidator
            {
                needLoadSaves = false,
                conditionArray =
                {
                    Conditions = [new OnFullSandCapacity
                    {
                        completeOnFull = isFull, cargo = sieve.Get<ResourcesFactory>()!.input.cargo
                    }]
                },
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
                        new SetActiveComponent { component = way, state = isFull },
                    ],
                },
            };
        }
    }

    sealed class LineToMachine(Transform machine) : Component
    {
        const float SecondsBetweenLooks = 0.5f;

        /// <summary>Metres from the place at which the line disappears, because the hero can see it.</summary>
        const float MetresToHideLine = 4;

        float pause;

        protected override void OnEnable() => pause = 0;

        protected override void Update()
        {
            pause -= GameTime.deltaTime;
            if (pause > 0 || !DiNodeExternal.TryGet(out NavmeshArrow? line))
                return;
            pause = SecondsBetweenLooks;
            var source = IsSandInTheWay ? null : FindMissing();
            var place = source is { } far && !line.IsBarred(far) ? far : machine.Position;
            line.SetTargetMeanwhile(Vector3.Distance(place, line.transform.Position) < MetresToHideLine ? null : place);
        }

        protected override void OnDisable()
        {
            if (DiNodeExternal.TryGet(out NavmeshArrow? line))
                line.SetTargetMeanwhile(null);
        }

        static bool IsSandInTheWay =>
            DiNodeExternal.Get<ValidatorsSequence>()?.lastActivatedQuest.Get<PathToGoal>() is { IsBarred: true };

        static Vector3? FindMissing() => UIManager.GetModule<UIQuestInfo>()?.FirstMissing is { } item
            ? DiNodeExternal.Get<Player_FindResources>()?.FindPlace(item)
            : null;
    }
}
