using System.Linq;
using Dunefall.Content.Interface;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Interface;
using Dunefall.Game.Crafting;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Quests;

/// <summary>A step of the story. Its goals must all be reached. The key identifies the step in saves and must never
/// change; "quest_KEY" is the key of its text.</summary>
public sealed class Step(string key, params Func<Things, Condition>[] goals)
{
    const float SecondsBeforeFlight = 1.2f;
    const float SecondsBeforePrice = 0.5f;
    const float SecondsOfPriceAfterLook = 1.4f;
    const float SecondsToRead = 2.4f;
    const float ArrowMetresAbove = 0.4f;

    public string Key => key;

    /// <summary>English text, needed only if it contains a number, such as "Find 2 keys".</summary>
    public string text = "";

    /// <summary>Returns the key of the text, for a step whose text depends on what the player has done.</summary>
    public Func<Things, string> textKey = _ => key;

    /// <summary>Name of the model whose picture the step's card shows.</summary>
    public string picture = "i_quest";

    /// <summary>A small step beside the main story. If an update adds it, players who have begun a later step skip
    /// it.</summary>
    public bool isSideStep;

    /// <summary>Whether the step only prepares for the next one. It is skipped if the player reaches the next goal
    /// first.</summary>
    public bool isPreparation;

    /// <summary>Shows a hand on the screen, for something that the player does for the first time.</summary>
    public bool showHand;

    /// <summary>Name of the object to which the camera flies when the step begins.</summary>
    public string? lookAt;

    /// <summary>Metres between the camera and that object.</summary>
    public float lookMetres = 17;

    /// <summary>Seconds for which the camera looks at that object.</summary>
    public float lookSeconds = 1.2f;

    /// <summary>Name of the object to which the line on the ground leads, if not to the goal itself.</summary>
    public string? leadTo;

    /// <summary>Name of a thing to break. An arrow hangs over it, so that the player can tell it from similar ones
    /// beside it.</summary>
    public string? pointAt;

    /// <summary>An item that the player is shown how to make when he opens the craft table next.</summary>
    public (Craft craft, UICraftTableTutorial.TypeTutorial how)? lesson;

    /// <summary>A tool that the hero needs first, and its level. The step's card shows it.</summary>
    public (EquipmentItem item, int level)? neededTool;

    /// <summary>Gems that the step pays.</summary>
    public int gems;

    /// <summary>Seconds before the next step begins, to enjoy what is new.</summary>
    public float pause;

    /// <summary>Effects that run when the step begins, and again when a saved game continues in the middle of it. They
    /// are left out if the player has already done what the step asks for.</summary>
    public Func<Things, GameAction>[] atStart = [];

    /// <summary>Effects that run once, when the step is done.</summary>
    public Func<Things, GameAction>[] atEnd = [];

    /// <summary>Effects that run when the step is done, and again at every later start of the game, because nothing
    /// saves them.</summary>
    public Func<Things, GameAction>[] lasting = [];

    internal SceneObject Compose(Things things, bool mayPayEarly, Step? next)
    {
        var conditions = Conditions(things);
        foreach (var goal in conditions)
            goal.PointOut();
        return new SceneObject(key, active: false)
        {
            new ConditionValidator
            {
                conditionArray = { Conditions = conditions }, validateOnLoadIfDone = true, isSideStep = isSideStep,
                preparesFor = isPreparation ? new ConditionArray { Conditions = next!.Conditions(things) } : null,
                overrideSequenceDelay = pause, skipsPauseWhenEarly = mayPayEarly, secondsToRead = SecondsToRead,
                isSilentWhenEarly = Array.TrueForAll(conditions, static goal => goal.IsAnnounced),
            },
            new PathToGoal { target = leadTo is null ? null : things[leadTo].transform },
            new GameActionOnValidation { events = [.. Hints(things, conditions)], runOnLoadedValidation = false },
            new GameActionOnValidation
            {
                events = Effects(atStart, things), runOnStart = true, runOnLoadedValidation = false
            },
            new GameActionOnValidation { events = Effects(atEnd, things), runOnLoadedValidation = false },
            new GameActionOnValidation
            {
                events = [new OpenGoals(mayPayEarly ? [] : conditions), .. Effects(lasting, things)],
            },
        };
    }

    Condition[] Conditions(Things things) => Array.ConvertAll(goals, goal => goal(things));

    static List<GameAction> Effects(Func<Things, GameAction>[] list, Things things) =>
        [.. Array.ConvertAll(list, effect => new AtOnce(effect(things)))];

    /// <summary>Returns what helps the player with the step: its card, the camera flight, the arrow and the
    /// lesson.</summary>
    IEnumerable<GameAction> Hints(Things things, Condition[] conditions)
    {
        yield return Card(conditions, things);
        if (lookAt is not null)
            foreach (var action in Flight(things[lookAt], conditions))
                yield return action;
        if (pointAt is not null)
            yield return Arrow(things[pointAt]);
        if (lesson is var (craft, how))
            yield return new SetCraftTableTutorial
            {
                recipe = craft.recipe, typeTutorial = how, hasFreeSkip = how == UICraftTableTutorial.TypeTutorial.Full
            };
    }

    static CustomAction Arrow(SceneObject place) => new()
    {
        onActionStart = () =>
        {
            var thing = place.GetInChildren<ExtractableResource>()!;
            ArrowStaticService.ShowTutorArrow(thing.transform,
                thing.GetBounds().Max.Y - thing.transform.Position.Y + ArrowMetresAbove);
        },
        onActionFire = ArrowStaticService.DisableArrow,
    };

    ShowQuestPanel Card(Condition[] conditions, Things things)
    {
        // A goal with a single piece shows no counter: "Find Wren 0/1" reads as if there were more of her. What takes
        // time to make keeps it, because the number of pieces is known only when the step begins.
        bool isOne = conditions is [IConditionProgressCount { maxCount: 1 } and not IConditionWait];
        return new ShowQuestPanel
        {
            text = text, chooseKey = () => "quest_" + textKey(things), sprite = Sprite.Icon(picture),
            fontSize = QuestPanel.TextSize, fontSizeMin = QuestPanel.SmallestText,
            useTutorial = showHand, ignoreProgressCounters = isOne,
            showProgressBar = !isOne && !Array.Exists(conditions, static one => one is IConditionQuestPanelRequirement),
            additionalRequirements =
                neededTool is var (item, level) ? [new QuestEquipRequirement(null, item, level)] : [],
        };
    }

    /// <summary>Returns a camera flight to an object. If the object has a price board, the board opens
    /// meanwhile.</summary>
    IEnumerable<GameAction> Flight(SceneObject target, Condition[] conditions)
    {
        var price = FindPrice(target, conditions);
        var flight = new CameraLookAtTween
        {
            target = price?.transform ?? target.transform, offset = price is null ? Middle(target) : default,
            // The player may already have reached one of several goals.
            autoTarget = conditions.Length > 1,
            // A price board is laid out for the camera's usual distance. Sand would fill the screen from closer by.
            distance = price is null && target.Get<SandPlane>() is null ? lookMetres : null,
            executeAt = GameActionExecuteAt.Start,
            startDelay = SecondsBeforeFlight, lookDelay = lookSeconds,
        };
        yield return flight;
        if (price is not null)
            yield return new ShowUPPanel
            {
                upPanel = price, flight = flight,
                startDelay = SecondsBeforePrice, delay = lookSeconds + SecondsOfPriceAfterLook,
            };
    }

    /// <summary>Returns the price board that the step asks for, or else the one at the object itself. The object may
    /// also sell an upgrade that comes later.</summary>
    static UpgradePanel? FindPrice(SceneObject target, Condition[] conditions) =>
        conditions.OfType<IConditionPrice>().FirstOrDefault()?.Price
            ?? target.GetInChildren<UpgradePanel>(includeInactive: true);

    /// <summary>Returns the offset from an object to its middle. The origin of a sand field is its corner.</summary>
    static Vector3 Middle(SceneObject thing) =>
        thing.Get<SandPlane>() is { } sand ? new Vector3(sand.sizeX, 0, sand.sizeZ) / 2 : Vector3.Zero;
}
