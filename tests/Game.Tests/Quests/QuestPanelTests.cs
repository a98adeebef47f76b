/*
 * Tests the quest card by running game components on a stage and reading what the card shows after
 * a number of simulated seconds. The constructor builds the interface by hand and keeps the parts
 * that tests read: the panel, its requirement slots and their row. A test typically adds a step
 * with Begin, runs the stage until the card's delay is over, changes the goal or the requirements,
 * runs the stage again and compares IsShown, Shown and Needs. The stage's calls move time on, so
 * the order of changes and runs is part of what a test states.
 */
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Gems;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Spare.Quests.GameConditions;
using Xunit;

namespace Dunefall.Game.Tests.Quests;

public sealed class QuestPanelTests : OnStage
{
    readonly CommonItem wood = new() { name = "Wood" };
    readonly CommonItem stone = new() { name = "Stone" };
    /// <summary>
    /// Filled before the constructor's body runs, because that body puts these same objects into
    /// the scene and into the counter panel. There are two, one for wood and one for stone.
    /// </summary>
    readonly UiQuestPanel_CounterPanel_Slot[] slots = [Slot(), Slot()];
    readonly CanvasGroup row = new();
    readonly UIQuestInfo panel;
    readonly UIGemsGiveAnimation gems;
    /// <summary>
    /// Counts OnShow, so a test can tell a card that was opened again from one that stayed open and
    /// changed its text.
    /// </summary>
    int shows;

    public QuestPanelTests()
    {
        Image picture = new();
        Image done = new();
        Image coming = new();
        Image check = new();
        Image gem = new();
        Image counter = new();
        var text = new Label();
        var progress = new Label();
        var button = new Button();
        var hand = new CanvasGroup();
        var group = new CanvasGroup();
        SceneObject badge = One("Badge", picture);
        SceneObject body = One("Body", badge, One("Check", check));
        SceneObject bar = One("Bar", One("Done", done), One("Coming", coming));
        SceneObject pointing = One("Hand", hand);
        // Off at the start, so a hand that a test finds active has been switched on by the running
        // step.
        pointing.SetActive(false);
        panel = new UIQuestInfo
        {
            image = picture, infoText = text, progressText = progress, waitText = new(), smhButton = button,
            tutorialCanvas = hand, bar = bar, slider = done, smoothSlider = coming,
            completeQuestAnimation = new() { parent = Rect(body), badge = Rect(badge), completeImage = check },
        };
        panel.OnShow += () => shows++;
        gems = new UIGemsGiveAnimation { originalIcon = Rect(badge), gemIcon = gem };
        var moneys = new UIMoneys
        {
            moneyTypes =
            [
                new UIMoneyType
                {
                    currency = new CurrencyData { type = MoneyType.HardCurrency },
                    text = new Label(), icon = counter, canvas = group
                },
            ],
        };
        // A slot shares its scene object with its label, while its icon has a child object of its
        // own. Needs relies on this when it asks a slot's scene object whether it is active.
        var needs = One("Needs",
            [row, .. slots.Select(static slot => One("Need", slot, slot.label, One("Thing", slot.resourceIcon)))]);
        var card = One("Quest", panel, button, One("Text", text), One("Progress", progress), body, bar, pointing,
            One("Requirements",
                new UiQuestPanel_CounterPanel { questInfo = panel, canvasGroup = row, slots = slots }, needs));
        // Hidden before it goes on the stage. Otherwise IsShown could be true before a step has
        // begun, and the checks of the delay would fail.
        card.SetActive(false);
        stage.Add(Ui.OnScreen(
            "Interface",
            new UIManager(),
            card,
            One("Gems", gems, One("Gem", gem)),
            One("Money", moneys, group, One("Icon", counter)),
            One("Effects", new UIEffects())));
    }

    static SceneObject One(string name, params ReadOnlySpan<EngineObject> parts) =>
        Ui.Object(name, Anchor.Centre, new(100), default, parts);
    /// <summary>
    /// The cast throws if the transform is of another kind, so pass objects made by One.
    /// </summary>
    static RectTransform Rect(SceneObject one) => (RectTransform)one.transform;
    static UiQuestPanel_CounterPanel_Slot Slot() => new() { label = new Label(), resourceIcon = new Image() };

    bool IsShown => panel.sceneObject.IsActive;
    /// <summary>
    /// The trim removes the space that is left when there is no progress text: "Wait" and an empty
    /// text give "Wait", while "Dig" and "0%" give "Dig 0%".
    /// </summary>
    string Shown => $"{panel.infoText.text} {panel.progressText.text}".Trim();
    /// <summary>
    /// Takes the active slots in their order, so 8 missing wood and 3 missing stone read "8 3". A
    /// slot that is switched off adds nothing, not even a zero.
    /// </summary>
    string Needs =>
        string.Join(" ", slots.Where(static slot => slot.sceneObject.IsActive).Select(static slot => slot.label.text));

    /// <summary>
    /// Adds a step whose goal is reached at 1000, so a count of 456 is a progress of 45.6%. The
    /// returned goal is the very object that the validator checks, which lets a test drive the step
    /// after it has begun. The validator and the action have to share one scene object. The text
    /// also serves as the object's name.
    /// </summary>
    Count Begin(string text, params IRequirement[] needs)
    {
        var goal = new Count(1000);
        stage.Add(new SceneObject(text)
        {
            new ConditionValidator { conditionArray = { Conditions = [goal] } },
            new GameActionOnValidation
            {
                events = [new ShowQuestPanel { text = text, additionalRequirements = [.. needs], useTutorial = true }],
            },
        });
        return goal;
    }

    /// <summary>
    /// Follows one step from start to end. The card's delay lies between 0.9 and 1.1 seconds. A
    /// count of 456 is rounded to 46%, but 999 reads 99% and not the rounded 100%, so that a full
    /// percentage is kept for a goal that is reached. The hand goes away after the first progress.
    /// </summary>
    [Fact]
    public void The_card_of_a_step_appears_counts_celebrates_and_gives_way_to_the_next()
    {
        var goal = Begin("Dig");
        stage.Run(0.9);
        Assert.False(IsShown);
        stage.Run(0.2);
        Assert.Equal((true, "Dig 0%", true), (IsShown, Shown, panel.tutorialCanvas!.sceneObject.IsActive));
        goal.To(456);
        stage.Run(0.3);
        Assert.Equal(("Dig 46%", 0.456f, false),
            (Shown, panel.slider.fillAmount, panel.tutorialCanvas.sceneObject.IsActive));
        goal.To(999);
        stage.Run(0.3);
        Assert.Equal((true, "Dig 99%"), (IsShown, Shown));
        goal.To(1000);
        // The next step begins at the very moment the first is done. The finished card is still
        // there after 0.6 seconds and gone after 0.98, and by 1.48 seconds the new one has
        // appeared. That makes two shows, one for each step.
        Begin("Build");
        stage.Run(0.6);
        Assert.Equal((true, "Dig 100%"), (IsShown, Shown));
        stage.Run(0.38);
        Assert.False(IsShown);
        stage.Run(0.5);
        Assert.Equal((true, "Build 0%", 2), (IsShown, Shown, shows));
    }

    /// <summary>
    /// The goal stands at 250 of 1000 before the card appears, so the bar may rise to 0.25 but must
    /// neither start out fuller nor overshoot.
    /// </summary>
    [Fact]
    public void The_bar_of_a_new_card_never_shows_more_than_has_been_done()
    {
        var goal = Begin("Dig");
        goal.To(250);
        stage.RunUntil(() => IsShown);
        // The check comes before the frame, so the bar is also examined in the state in which the
        // card first appears. After 30 frames it has to stand at exactly 0.25.
        for (int i = 0; i < 30; i++, stage.Frames())
            Assert.InRange(panel.slider.fillAmount, 0, 0.25f);
        Assert.Equal(0.25f, panel.slider.fillAmount);
    }

    /// <summary>
    /// The cases lie on both sides of the goal: 1000 is reached before the step begins, 999 is not.
    /// The alpha of the check mark tells them apart, 1 being opaque and 0 invisible.
    /// </summary>
    [Theory]
    [InlineData(1000, 1), InlineData(999, 0)]
    public void The_card_of_a_goal_that_was_reached_beforehand_appears_with_its_check_mark(int counted, float mark)
    {
        var step = new ConditionValidator
        {
            conditionArray = { Conditions = [new Count(1000) { number = counted }] }, secondsToRead = 3,
        };
        stage.Add(new SceneObject("Dig")
        {
            step, new GameActionOnValidation { events = [new ShowQuestPanel { text = "Dig" }] },
        });
        stage.Run(1.1);
        Assert.Equal((true, mark), (IsShown, panel.completeQuestAnimation.completeImage.colour.A));
    }

    /// <summary>On a phone the card takes five sixths of the screen's width, so it may grow by a fifth at most. Each
    /// case is the number of seconds between the card's appearance and the end of the step.</summary>
    [Theory]
    [InlineData(0.05), InlineData(0.12), InlineData(0.2), InlineData(0.3), InlineData(1)]
    public void The_card_of_a_step_that_is_done_at_once_never_grows_wider_than_the_screen(double seconds)
    {
        var goal = Begin("Dig");
        stage.RunUntil(() => IsShown);
        stage.Run(seconds);
        goal.To(1000);
        float widest = 0;
        // The scales multiply because the animated body lies inside the card: 1.1 on the body and
        // 1.05 on the card would make 1.155. The loop looks at each frame until the card is gone,
        // so it would not end if the card stayed.
        for (; IsShown; stage.Frames())
            widest = MathF.Max(widest, panel.completeQuestAnimation.parent.LocalScale.X * panel.transform.LocalScale.X);
        // The lower bound makes sure that the card grew at all. Without it, a missing animation
        // would pass.
        Assert.InRange(widest, 1.1f, 1.2f);
    }

    /// <summary>
    /// The second step begins 0.5 seconds after the first. At 1.2 seconds the first card would be
    /// overdue, yet none is shown, and progress on the first step must not bring it back. Half a
    /// second later the second step is 1.2 seconds old and has its card.
    /// </summary>
    [Fact]
    public void Only_the_latest_of_several_quick_steps_gets_a_card()
    {
        var first = Begin("Dig");
        stage.Run(0.5);
        Begin("Build");
        stage.Run(0.7);
        first.To(500);
        Assert.False(IsShown);
        stage.Run(0.5);
        Assert.Equal((true, "Build 0%"), (IsShown, Shown));
    }

    [Fact]
    public void The_card_of_a_step_appears_after_a_camera_flight_unless_the_step_is_done_by_then()
    {
        panel.HideOnCameraTween(true);
        var goal = Begin("Dig");
        stage.Run(2);
        Assert.False(IsShown);
        // Half a second is enough after the flight, less than the usual delay of about a second,
        // so the waiting time has run on during the flight.
        panel.HideOnCameraTween(false);
        stage.Run(0.5);
        Assert.True(IsShown);
        panel.HideOnCameraTween(true);
        // The step ends while the card is held back. Its card must not return after the flight
        // just to celebrate.
        goal.To(1000);
        stage.Run(1.5);
        panel.HideOnCameraTween(false);
        stage.Run(0.5);
        Assert.False(IsShown);
    }

    [Fact]
    public void The_card_counts_down_missing_resources_until_they_are_paid()
    {
        var need = new QuestResourcesRequirment();
        // The first dictionary holds what is needed, the second what is still missing. A missing
        // amount may fall below zero: Have(3, 5) gives 3 - 5 = -2 for stone, which the card has to
        // show as 0.
        void Have(int woods, int stones) => need.UpdateRequirments(new() { { wood, 8 }, { stone, 3 } },
            new() { { wood, 8 - woods }, { stone, 3 - stones } });
        Have(0, 0);
        Begin("Build", need);
        stage.Run(1.5);
        Assert.Equal((true, "8 3"), (row.sceneObject.IsActive, Needs));
        Have(3, 5);
        stage.Run(0.5);
        Assert.Equal(("5 0", 1, 0), (Needs, slots[1].label.colour.G, slots[1].label.colour.R));
        // The stones are taken away again. The number and the red colour have to come back, so a
        // resource that was once covered is not treated as settled.
        Have(3, 0);
        stage.Run(0.5);
        Assert.Equal(("5 3", 1), (Needs, slots[1].label.colour.R));
        // 5 wood and 3 stone are still missing, so the row disappears because of this call and not
        // because the amounts reached zero.
        need.SetPreComplete();
        stage.Run(0.3);
        Assert.False(row.sceneObject.IsActive);
        panel.Hide();
        stage.Run(0.5);
        // Uses the same requirement for another step. The card appears, but the requirement stays
        // settled and its row hidden.
        Begin("Again", need);
        stage.Run(1.5);
        Assert.Equal((true, false), (IsShown, row.sceneObject.IsActive));
    }

    /// <summary>
    /// The thing's translated name takes the place of [res], and 0/2 is the amount in the bag out
    /// of the two that the condition asks for. A tool has to be named by its localization key just
    /// as a common item is.
    /// </summary>
    [Theory]
    [InlineData(false, "Finde Holz 0/2"), InlineData(true, "Finde Spitzhacke 0/2")]
    public void The_card_names_the_thing_that_its_step_is_about_in_the_players_language(bool isTool, string expected)
    {
        Plovex.texts = new Translations();
        Plovex.texts.Add("texts.json", """
            {"find": {"en": "Find [res]", "de": "Finde [res]"}, "wood": {"en": "Wood", "de": "Holz"},
            "pickaxe": {"en": "Pickaxe", "de": "Spitzhacke"}}
            """);
        // The configuration copies its lines when it is created, so the texts have to be added
        // before it is loaded.
        Resources.Register("Texts", static () => new LocalizationConfig
        {
            keys = Plovex.texts.KeyLines, keysData = Plovex.texts.KeyLines, enData = Plovex.texts.PatternLines
        });
        Resources.Load<LocalizationConfig>("Texts");
        Plovex.changeLanguage(PlovexLanguage.German);
        wood.localizationKey = "wood";
        InventoryElement thing =
            isTool ? new EquipmentItem { name = "Pickaxe", tiers = [new()], localizationKey = "pickaxe" } : wood;
        // The condition below is not handed a bag. It depends on the one that the registry refers
        // to, so both objects are on the stage before the step.
        var bag = new CharacterInventory { root = new InventoryRoot { elements = [thing] } };
        stage.Add(new SceneObject("Hero") { bag });
        stage.Add(new SceneObject("Registry") { new DiNodeExternal { references = [bag] } });
        stage.Add(new SceneObject("Step")
        {
            new ConditionValidator
            {
                conditionArray =
                {
                    Conditions = [new OnPlayerHasItem { item = new InventoryElementSerialized(thing, 2) }]
                },
            },
            new GameActionOnValidation
            {
                events = [new ShowQuestPanel { text = "Find [res]", localizationKeyQuest = "find" }]
            },
        });
        stage.RunUntil(() => IsShown);
        Assert.Equal(expected, Shown);
    }

    /// <summary>
    /// The tool is not good enough when it is added, and two upgrades bring it to the required
    /// level. The event has to be raised once over all three changes.
    /// </summary>
    [Fact]
    public void A_needed_tool_is_accepted_as_soon_as_its_level_is_high_enough()
    {
        var pickaxe = new EquipmentItem { name = "Pickaxe", tiers = [new(), new(), new()] };
        var bag = new CharacterInventory { root = new InventoryRoot { elements = [pickaxe] } };
        stage.Add(new SceneObject("Hero") { bag });
        stage.Add(new SceneObject("Registry") { new DiNodeExternal { references = [bag] } });
        int passed = 0;
        var need = new QuestEquipRequirement(bag, pickaxe, 2);
        need.OnRequirementPassed += () => passed++;
        // Called by hand, since the requirement belongs to no scene object that would enable it.
        // The handler is attached first, so that a pass at this moment would be counted as well.
        need.OnEnable();
        var slot = new EquipmentItemSlot(pickaxe);
        bag.AddCustomTypeItem(slot);
        Assert.False(need.IsComplete);
        slot.UpTierLevel();
        slot.UpTierLevel();
        Assert.Equal((true, 1), (need.IsComplete, passed));
    }

    /// <summary>A journey has no quest line of its own. Goals that can't continue there are shown without
    /// progress.</summary>
    [Fact]
    public void A_step_has_a_bar_only_if_its_goal_tells_how_far_it_is()
    {
        Begin("Dig").Progress = 0.25f;
        stage.Run(1.5);
        Assert.Equal((true, "Dig 25%"), (panel.bar.ActiveSelf, Shown));
        // This goal tells no progress, so the bar goes off and the text stands alone. The first
        // step is still open, so its card has to give way, too.
        stage.Add(new SceneObject("Wait")
        {
            new ConditionValidator { conditionArray = { Conditions = [new EmptyCondition()] } },
            new GameActionOnValidation { events = [new ShowQuestPanel { text = "Wait" }] },
        });
        stage.Run(1.5);
        Assert.Equal((false, "Wait"), (panel.bar.ActiveSelf, Shown));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_current_step_stays_on_the_card_in_another_scene(bool canBeReachedThere)
    {
        SaveService.SetGlobalConfig(new GlobalSaveConfig { Save = new GlobalSave() });
        // The database and the bag share one root, so an item found through the database is the
        // same object that the bag and the requirement use.
        var items = new InventoryRoot { elements = [wood, stone] };
        RootDatabase.SetRootDatabase(new Database { data = [items] });
        var bag = new CharacterInventory { root = items };
        stage.Add(new SceneObject("Hero") { bag });
        stage.Add(new SceneObject("Registry") { new DiNodeExternal { references = [bag] } });
        var need = new QuestResourcesRequirment();
        need.UpdateRequirments(new() { { wood, 8 }, { stone, 3 } }, new() { { wood, 8 }, { stone, 3 } });
        Condition goal = canBeReachedThere
            ? new OnPlayerHasItem { item = new InventoryElementSerialized(wood, 8) }
            : new EmptyCondition();
        // The step starts inactive and leaves it to the sequence to switch it on. It has to run
        // for a while before the line is destroyed, because the card is later restored from what
        // was kept of it.
        var home = stage.Add(new SceneObject("Quest Line")
        {
            new ValidatorsSequence(), new QuestInfoSaver(),
            new SceneObject("Step", active: false)
            {
                new ConditionValidator { conditionArray = { Conditions = [goal] } },
                new GameActionOnValidation
                {
                    events = [new ShowQuestPanel
                    {
                        text = "Build", additionalRequirements = [need], showProgressBar = canBeReachedThere
                    }],
                },
            },
        });
        stage.Run(1.5);
        home.Destroy();
        // Hides the old card, so that whatever is seen after loading was brought back by the
        // loader.
        panel.Hide();
        stage.Run(0.5);
        Assert.False(IsShown);

        QuestInfoLoader.Load();
        stage.Run(0.5);
        Assert.Equal((true, canBeReachedThere ? "Build 0/8" : "Build", "8 3"), (IsShown, Shown, Needs));
        bag.Collection.Add(wood, 5);
        stage.Run(0.5);
        // Five wood move one of the two displays: the progress to 5/8 or, where the goal tells
        // none, the missing wood to 8 - 5 = 3.
        Assert.Equal(canBeReachedThere ? ("Build 5/8", "8 3") : ("Build", "3 3"), (Shown, Needs));
        // The counter stops at the goal even if the hero has more.
        bag.Collection.Add(wood, 80);
        stage.Run(0.3);
        if (canBeReachedThere)
            Assert.Equal("Build 8/8", Shown);
        // A goal that can be checked here closes the card once it is reached. The other card
        // stays, however much wood there is.
        stage.Run(1.2);
        Assert.Equal(!canBeReachedThere, IsShown);
    }

    /// <summary>Two steps finish <paramref name="pause"/> seconds apart. Then the game goes on or is closed.</summary>
    [Theory]
    [InlineData(3, true), InlineData(0.5, true), InlineData(0.5, false)]
    public void Each_step_pays_its_gems_once_even_if_the_game_is_closed_at_once(double pause, bool goesOn)
    {
        var wallet = User.GetData();
        wallet.AddCurrencyType(new CurrencyData { name = "Gem", type = MoneyType.HardCurrency });
        int Gems() => wallet.GetMoneys(moneyType: MoneyType.HardCurrency);
        Count first = new(1);
        Count second = new(1);
        var line = new ValidatorsSequence();
        // The first step pays the second entry, 12, and the next step the third, 3, which makes
        // 15. The 99 of the first entry are not paid by either.
        var parent = new SceneObject("Quest Line")
        {
            line,
            new QuestsGemsGiver
            {
                sequence = line,
                config = new()
                {
                    QuestsData = [new() { GemsCount = 99 }, new() { GemsCount = 12 }, new() { GemsCount = 3 }],
                },
            },
        };
        foreach (var goal in new[] { first, second, new Count(1) })
            parent.Add(new SceneObject("Step", active: false)
            {
                new ConditionValidator { conditionArray = { Conditions = [goal] } }
            });
        stage.Add(parent);
        stage.Run(0.1);
        first.To(1);
        stage.Run(0.35);
        // The first step is done, but 0.35 seconds later its gems are not in the wallet yet.
        Assert.Equal(0, Gems());
        stage.Run(pause);
        second.To(1);
        // The second step has just ended, so its 3 gems are still outstanding. With the short
        // pause this is only 0.85 seconds after the end of the first.
        Assert.Equal(12, Gems());
        // Closing the game leaves no time for an animation, so the outstanding gems have to be
        // paid within this call. If the game goes on, they must arrive just once.
        if (goesOn)
            stage.Run(1.5);
        else
            Application.End();
        Assert.Equal(15, Gems());
    }
}
