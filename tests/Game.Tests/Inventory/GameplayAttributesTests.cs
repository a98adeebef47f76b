/*
 * Checks how GameplayAttributes counts tags, applies effects to the variables registered with it
 * and reports changes. The constructor puts attributes on a scene object beside Numbers, whose
 * Init hands over speed, so effects added to attributes show up in speed.value. xUnit creates a
 * new instance for every test case, so a test starts with a speed of 5 and no effects. The test of
 * linked variables uses BuffVariables without any component.
 */
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Spare.Inventory.Effects;
using Xunit;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Game.Tests.Inventory;

public sealed class GameplayAttributesTests : OnStage
{
    readonly GameplayAttributes attributes = new();
    readonly BuffVariable speed = new(5);

    public GameplayAttributesTests() =>
        stage.Add(new SceneObject("Hero") { attributes, new Numbers { speed = speed } });

    sealed class Numbers : Component, GameplayAttributes.IAtributesInit
    {
        public required BuffVariable speed;

        public void Init(GameplayAttributes attributes) => attributes.Registrate(Attribute.MovementSpeed, speed);
    }

    [Fact]
    public void A_tag_stays_until_it_has_been_removed_as_often_as_it_was_added()
    {
        stage.Frames();
        int changes = 0;
        int frames = 0;
        attributes.onTagsChanged += () => changes++;
        attributes.onTagsChangedDeffered += () => frames++;

        // The tag's count goes 1, 2, 1, 0. onTagsChanged is raised when the count leaves 0 and
        // when it returns there, which makes 2; the deferred event folds both into 1 during the
        // following frames.
        attributes.AddTag(GameplayTag.Died);
        attributes.AddTag(GameplayTag.Died);
        attributes.RemoveTag(GameplayTag.Died);
        Assert.True(attributes.HasTag(GameplayTag.Died));
        Assert.False(attributes.IsExcludedTags([GameplayTag.Monowheel, GameplayTag.Died]));
        attributes.RemoveTag(GameplayTag.Died);
        Assert.False(attributes.HasTag(GameplayTag.Died));
        stage.Frames(3);
        Assert.Equal((2, 1), (changes, frames));
    }

    [Fact]
    public void Removing_a_missing_tag_cancels_its_next_addition()
    {
        attributes.onTagsChanged += () => Assert.Fail("nothing appeared");
        // The count drops to -1 and the addition brings it back to 0, so the tag never appears and
        // the event has to stay silent.
        attributes.RemoveTag(GameplayTag.Monowheel);
        attributes.AddTag(GameplayTag.Monowheel);
        Assert.False(attributes.HasTag(GameplayTag.Monowheel));
    }

    [Fact]
    public void Buffs_are_added_before_they_are_multiplied_and_end_without_a_trace()
    {
        var faster = Effect(Buff.Operator.AddMultiply, 0.5f);
        var stronger = Effect(Buff.Operator.AddValue, 1);
        // Additions go first, whatever the order in which effects arrive: 5 * 1.5 = 7.5, then (5 +
        // 1) * 1.5 = 9. The -100 makes the sum negative, and the value stops at 0.
        attributes.AddEffect(faster);
        Assert.Equal(7.5f, speed.value);
        attributes.AddEffect(stronger);
        Assert.Equal(9, speed.value);
        attributes.AddEffect(Effect(Buff.Operator.AddValue, -100));
        Assert.Equal(0, speed.value);
        attributes.Enabled = false;
        Assert.Equal(5, speed.value);
        attributes.RemoveEffect(faster);
        attributes.Enabled = true;
        Assert.Equal(0, speed.value);
    }

    /// <summary>
    /// SetBase changes the base value itself, so 12 outlives the buff if valueOnDisable is -1. A 0
    /// is a real value to fall back to, not a missing one, hence its own case.
    /// </summary>
    [Theory]
    [InlineData(-1, 12)]
    [InlineData(0, 0)]
    [InlineData(7, 7)]
    public void A_base_value_set_by_a_buff_stays_unless_the_buff_names_another_for_its_end(float valueOnDisable,
        float left)
    {
        var effect = new StatsEffect
        {
            buffs = [new()
            {
                attribute = Attribute.MovementSpeed, @operator = Buff.Operator.SetBase,
                value = 12, valueOnDisable = valueOnDisable
            }],
        };
        attributes.AddEffect(effect);
        Assert.Equal(12, speed.value);
        attributes.RemoveEffect(effect);
        Assert.Equal(left, speed.value);
    }

    [Fact]
    public void Changes_while_recalculation_is_locked_raise_a_single_event_afterwards()
    {
        int told = 0;
        speed.onChanged += _ => told++;
        // Under the lock the effects are accepted, but speed keeps its 5 and tells nobody.
        // Afterwards 5 + 3 = 8 arrives with one event, and a further recalculation finds nothing
        // left to report.
        attributes.SetLockRecalculate(true);
        for (int i = 0; i < 3; i++)
            attributes.AddEffect(Effect(Buff.Operator.AddValue, 1));
        Assert.Equal((0, 5), (told, speed.value));
        attributes.SetLockRecalculate(false);
        attributes.RecalculateDirtyVars();
        attributes.RecalculateDirtyVars();
        Assert.Equal((1, 8), (told, speed.value));
    }

    [Fact]
    public void Effects_are_removed_by_their_source()
    {
        object tool = new();
        object boots = new();
        GameplayEffect[] effects = [Effect(Buff.Operator.AddValue, 1, tool), Effect(Buff.Operator.AddValue, 2, boots),
            Effect(Buff.Operator.AddValue, 4, tool)];
        attributes.AddEffects(effects);
        Assert.Equal(12, speed.value);
        attributes.RemoveEffects(tool);
        Assert.Equal(7, speed.value);
        Assert.Same(effects[1], attributes.FindEffect<StatsEffect>());
    }

    [Fact]
    public void Linked_variables_adapt_to_changes_of_each_other()
    {
        BuffVariable half = new(1.5f);
        BuffVariable twice = new(2);
        BuffVariable own = new(10);
        // Multipliers add up their distances from 1 instead of being multiplied by each other: 10
        // * (1 + 0.5 + 1) = 25, not 30. At 1, twice contributes nothing.
        own.AddMultiplierVar(half);
        own.AddMultiplierVar(twice);
        Assert.Equal(25, own.value);
        twice.baseValue = 1;
        Assert.Equal(15, own.value);
        // From here twice is base and multiplier at once, so a single change counts in both
        // places: 4 * (1 + 0.5 + 3) = 18.
        own.SetBaseVariable(twice);
        twice.baseValue = 4;
        Assert.Equal(4 * 4.5f, own.value);
    }

    [Fact]
    public void Attributes_can_be_read_before_their_component_is_created_and_registered_only_once()
    {
        var asleep = new GameplayAttributes();
        stage.Add(
            new SceneObject("Villager") { asleep, new Numbers { speed = speed }, new Curious { attributes = asleep } });
        Assert.Same(speed, asleep.Find(Attribute.MovementSpeed));
        Assert.Null(asleep.Find(Attribute.Health));
        Assert.Null(asleep.Find(Attribute.None));
        Assert.Empty(stage.Problems);
        asleep.Registrate(Attribute.MovementSpeed, new BuffVariable(1));
        Assert.Same(speed, asleep.Find(Attribute.MovementSpeed));
        Assert.Single(stage.Problems);
    }

    /// <summary>
    /// The low order makes this OnCreate run ahead of that of attributes, so Find has to register
    /// the variables on demand rather than wait for its own creation.
    /// </summary>
    [ExecutionOrder(-1000)]
    sealed class Curious : Component
    {
        public required GameplayAttributes attributes;

        protected override void OnCreate() => Assert.NotNull(attributes.Find(Attribute.MovementSpeed));
    }

    static StatsEffect Effect(Buff.Operator how, float value, object? source = null) =>
        new()
        {
            source = source, buffs = [new() { attribute = Attribute.MovementSpeed, @operator = how, value = value }]
        };
}
