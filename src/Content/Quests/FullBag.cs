using Dunefall.Engine.Running;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;
using Dunefall.Game.Player;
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
    /// <summary>Composes the help for machines that take sand. The first one that the story needs and that has room is
    /// the hero's goal, or else the last one.</summary>
    public static SceneObject Compose(SceneObject place, params string[] machines)
    {
        var things = new Things(place);
        var takers = Array.ConvertAll(machines, name => things.Get<ResourcesFactory>(name));
        foreach (var one in takers)
            one.sceneObject.Add(new Blinking { Enabled = false });
        var way = new WayToMachine(takers) { Enabled = false };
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
                        completeOnFull = isFull,
                        cargos = Array.ConvertAll(takers, static one => one.input.cargo),
                    }]
                },
            };
            return new SceneObject(isFull ? "Full" : "Free Again")
            {
                watch,
                new TemplateSaveKeysContainer { keys = { [watch] = isFull ? "bag full" : "bag free" } },
                new GameActionOnValidation
                {
                    events = [new SetActiveComponent { component = way, state = isFull }],
                },
            };
        }
    }

    sealed class WayToMachine(ResourcesFactory[] machines) : Component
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
            var machine = Choose();
            Blink(machine);
            var source = IsSandInTheWay ? null : FindMissing();
            var place = source is { } far && !line.IsBarred(far) ? far : machine.Get<ResourceFinder>()!.front.Position;
            line.SetTargetMeanwhile(Vector3.Distance(place, line.transform.Position) < MetresToHideLine ? null : place);
        }

        protected override void OnDisable()
        {
            Blink(null);
            if (DiNodeExternal.TryGet(out NavmeshArrow? line))
                line.SetTargetMeanwhile(null);
        }

        ResourcesFactory Choose()
        {
            var giving = DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<Player_Cargo_Interact>();
            return Array.Find(machines, one => one.input.cargo.HasEmptySlot() && giving?.IsNeeded(one) == true)
                ?? machines[^1];
        }

        /// <summary>Lets only this machine blink. When the scene ends, the machines may already be gone.</summary>
        void Blink(ResourcesFactory? machine)
        {
            foreach (var one in machines)
                one.Get<Blinking>()?.Enabled = one == machine;
        }

        static bool IsSandInTheWay =>
            DiNodeExternal.Get<ValidatorsSequence>()?.lastActivatedQuest.Get<PathToGoal>() is { IsBarred: true };

        static Vector3? FindMissing() => UIManager.GetModule<UIQuestInfo>()?.FirstMissing is { } item
            ? DiNodeExternal.Get<Player_FindResources>()?.FindPlace(item)
            : null;
    }
}
