using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Crafting;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Quests.Conditions;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Interruptions.Tests;

/// <summary>Plays with a hero who knows nothing but the line on the ground. He acts at its end, and as soon as anything
/// has changed there, he is far away again. Then the line has to lead him on, unless the step ends by itself.</summary>
public sealed class TurningAwayTests : InStory
{
    /// <summary>Longest time for which the hero has to wait. The first monowheel, for example, stays for two
    /// minutes.</summary>
    const double MostSeconds = 130;

    readonly List<Place> places = [];

    static ConditionValidator Now => DiNodeExternal.Get<ValidatorsSequence>()!.lastActivatedQuest;
    static NavmeshArrow Line => SceneManager.Find<NavmeshArrow>()!;
    static bool IsLed => SceneManager.Find<Guide>()!.Heard == Guide.Voice.Story
        && Line is { Enabled: true, lineRenderer.points.Count: > 0 };

    [Fact]
    public void A_player_who_turns_away_after_any_action_in_the_village_is_led_on()
    {
        Begin("yard_chest");
        PlayUntil("free");
    }

    [Fact]
    public void A_player_who_turns_away_after_any_action_on_a_journey_is_led_on()
    {
        foreach (var place in Destinations.Places)
        {
            for (int level = 0; level < place.maxLevels; level++)
                Travel(place, level, visit: "");
            foreach (var visit in place.EventsLevelsData)
                Travel(place, 0, visit.Label);
        }
    }

    void Travel(ExpeditionData place, int level, string visit)
    {
        ProcessState.Reset();
        Arrival.At(place, level, visit, stage, folder);
        foreach (var tool in (EquipmentItem[])[Tool.Pickaxe, Tool.Hoover])
            new EquipmentItemSerialized(tool, Level: 2).AddSlot(Bag, player.Hero.Get<IDiNode>());
        // The last step is the way home.
        PlayUntil(DiNodeExternal.Get<ValidatorsSequence>()!.validators[^1].sceneObject.name);
    }

    void PlayUntil(string last)
    {
        stage.Clock.framesPerSecond = 10;
        var away = player.Hero.transform.Position;
        while (Step != last)
        {
            var step = Now;
            Prepare(step.conditionArray.Conditions);
            while (IsLedOn(step))
            {
                string before = Describe();
                // Nobody can stand right in the middle of a thing.
                Put(Line.lineRenderer.points[^1] with { Y = 0 } - new Vector3(0, 0, 0.2f));
                stage.RunUntil(() =>
                {
                    Act();
                    return Describe() != before;
                }, MostSeconds, $"something changes at the end of the line. {before}");
                Put(away);
                // The line may still lead to where he was.
                stage.Run(0.5);
            }
        }
    }

    /// <summary>Gives the hero what the step costs, so that he needn't collect it. Leaves out the steps that ask for a
    /// journey.</summary>
    void Prepare(Condition[] goals)
    {
        BeRich();
        if (goals is [IConditionPrice { Price: var price }])
            foreach (var part in price.GetRecipeCollection())
                Bag.Add(part.element, part.amount);
        if (goals is [OnExpeditionOpened or IsTreasuresComplete])
            goals[0].ForceCompleteCondition();
    }

    /// <summary>Waits until the line leads somewhere. Returns false if the step has ended instead.</summary>
    bool IsLedOn(ConditionValidator step)
    {
        stage.RunUntil(() => IsLed || Now != step, MostSeconds, $"the line leads on. {Describe()}");
        return Now == step;
    }

    void Put(Vector3 place)
    {
        player.Hero.Get<Rigidbody>()!.Position = place;
        stage.Frames();
    }

    /// <summary>Does what the hero doesn't do by himself: pays, makes things and lights the burner. To save time, he
    /// digs a whole field at once, and breaks each thing with one blow.</summary>
    void Act()
    {
        foreach (var place in places)
            if (place.Reach is ExtractableResource thing)
                thing.SetHP(0.1f);
            else if (place.Reach is SandPlaneGameplay { IsCleaned: false } sand)
                sand.ForceClean();
        // Nothing is upgraded before the story asks for it. A kitchen that grows, for example, has no stove meanwhile.
        if (SceneManager.FindAll<PanelLook>().Find(static look => look.IsNear)?.panel is { } price
            && (price.isAskedFor || price.CurrentLevel == 0))
            price.Buy();
        foreach (var goal in Now.conditionArray.Conditions)
            if (goal is OnLatticeBreak { lattice: { upgradePanel.IsActive: true } lattice })
                lattice.PlayAnimation();
            else if (goal is IsCraftOnCraftTable { craftRecipe: var craft, Timer: not { RemainingTime: > 0 } })
            {
                var table = UIManager.GetModule<UICraftTable>()!;
                var card = table.Find(craft)!;
                if (table.CountReady(card.Product) > 0)
                    table.Collect(card.Product);
                else
                    card.uiCraftSlot.OnCraftClick();
            }
    }

    /// <summary>Says how far the step is, how many things the hero carries, and where he gets on.</summary>
    string Describe()
    {
        places.Clear();
        Now.Get<PathToGoal>()!.FindPlaces(places);
        var names = places.Select(static one => (one.Reach as Component ?? one.Thing)?.sceneObject.Path).Distinct();
        int things = Bag.GetSlots().Sum(static one => one.amount);
        return $"Step {Step}: {Now.Progress:P0} done, {things} things in the bag, places: {string.Join(", ", names)}";
    }
}
