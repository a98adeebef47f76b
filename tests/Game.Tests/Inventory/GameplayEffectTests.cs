/*
 * Checks when a UniversalEffect takes hold of an attribute and when it lets go: by tags, stacking,
 * duration, chance and removal. The constructor registers damage with a base value of 1 before
 * hero enters the stage, and Stronger builds effects that add to it, so damage.value tells which
 * effects are active. The last tests cover skills, which produce such effects for a level and
 * describe themselves in words.
 */
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Skills;
using Xunit;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Game.Tests.Inventory;

public sealed class GameplayEffectTests : OnStage
{
    readonly GameplayAttributes hero = new();
    readonly BuffVariable damage = new(1);

    public GameplayEffectTests()
    {
        hero.Registrate(Attribute.ExtractionDamage, damage);
        stage.Add(new SceneObject("Hero") { hero });
    }

    [Fact]
    public void An_effect_works_while_tags_allow_it_and_ignores_those_that_it_adds_itself()
    {
        var effect = Stronger(2);
        // The effect adds Died, a tag that would also block it. It must leave its own tags out of
        // the check, or it would switch itself off as soon as it began. Active, it gives 1 + 2 =
        // 3.
        effect.tags = new()
        {
            requireTags = [GameplayTag.Monowheel],
            added = [GameplayTag.Default, GameplayTag.Died], ignoreTargs = [GameplayTag.Died]
        };
        hero.AddEffect(effect);
        Assert.Equal(1, damage.value);
        hero.AddTag(GameplayTag.Monowheel);
        Assert.Equal((3, true), (damage.value, hero.HasTag(GameplayTag.Default)));
        hero.RemoveTag(GameplayTag.Monowheel);
        Assert.Equal((1, false), (damage.value, hero.HasTag(GameplayTag.Default)));
        hero.AddTag(GameplayTag.Monowheel);
        hero.RemoveEffect(effect);
        Assert.Equal((1, false), (damage.value, hero.HasTag(GameplayTag.Died)));
    }

    [Fact]
    public void An_effect_that_is_removed_while_a_tag_changes_stays_off()
    {
        var effect = Stronger(2);
        effect.tags.requireTags = [GameplayTag.Monowheel];
        // The handler runs in the middle of AddTag, just when the tag would allow the effect to
        // start. The removal has to win, or a buff without an owner would remain.
        hero.onTagsChanged += () => hero.RemoveEffect(effect);
        hero.AddEffect(effect);
        hero.AddTag(GameplayTag.Monowheel);
        Assert.Equal(1, damage.value);
    }

    [Fact]
    public void A_new_effect_replaces_the_former_one_with_the_same_stacking_tag()
    {
        // The 100 drives out the 1 because both carry Default. None doesn't stack, so the 10
        // stays: 1 + 10 + 100 = 111.
        foreach (var (tag, value) in ((GameplayTag, float)[])[(GameplayTag.Default, 1), (GameplayTag.None, 10),
            (GameplayTag.Default, 100)])
        {
            var effect = Stronger(value);
            effect.staking.tag = tag;
            hero.AddEffect(effect);
        }
        Assert.Equal(111, damage.value);
    }

    [Fact]
    public void An_effect_of_three_seconds_ends_three_seconds_after_its_latest_start()
    {
        var effect = Stronger(2);
        effect.dirationType = UniversalEffect.DirationType.HasDuration;
        effect.duration = 3;
        hero.AddEffect(effect);
        // After both runs 4 seconds have passed since the first start but 2 since the second. A
        // timer left over from the first start would end the effect too early; 1.1 seconds more
        // exceed the 3.
        stage.Run(2);
        hero.RemoveEffect(effect);
        hero.AddEffect(effect);
        stage.Run(2);
        Assert.Equal(3, damage.value);
        stage.Run(1.1);
        Assert.Equal(1, damage.value);
        Assert.Null(hero.FindEffect<UniversalEffect>());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_chance_of_an_effect_decides_whether_it_can_be_applied(float chance, bool comes)
    {
        for (int i = 0; i < 100; i++)
        {
            var effect = Stronger(1);
            effect.application.chanceToApplyToTarget = chance;
            Assert.Equal(comes, effect.CanApply(hero));
        }
    }

    [Fact]
    public void A_skill_gives_each_character_copies_of_its_effects_scaled_by_the_level()
    {
        var effect = Stronger(1);
        effect.buffs[0].magnitude = VariableMagnitude.Damage;
        effect.durationMagnitude = VariableMagnitude.EffectDuration;
        var skill = new CharacterSkill
        {
            name = "Strong Arm",
            abilityEffects = [effect],
            levelMagnitudes =
            [
                new() { magnitudes = [(VariableMagnitude.Damage, 2)] },
                new() { magnitudes = [(VariableMagnitude.Damage, 5), (VariableMagnitude.EffectDuration, 4)] },
            ],
        };
        // The higher level is created first, so values written into the shared template instead of
        // a copy would spoil the lower one. Damage becomes 1 * 5 and 1 * 2; level index 0 names no
        // EffectDuration, and the duration stays at 1.
        var second = (UniversalEffect)skill.CreateAbilityEffects(1, hero)[0];
        var first = (UniversalEffect)skill.CreateAbilityEffects(0, hero)[0];
        Assert.Equal((5, 4), (second.buffs[0].value, second.duration));
        Assert.Equal((2, 1), (first.buffs[0].value, first.duration));
        Assert.Equal(1, effect.buffs[0].value);
        Assert.Same(skill, first.source);
        Assert.Equal("skill_Strong_Arm", skill.saveKey);

        var able = new GameplayAttributes { passiveAbilities = [skill] };
        able.Registrate(Attribute.ExtractionDamage, new BuffVariable(1));
        stage.Add(able);
        stage.Frames();
        Assert.Equal(3, able.Find(Attribute.ExtractionDamage)!.value);
    }

    [Theory]
    [InlineData(0, "slow")]
    [InlineData(1, "slow")]
    [InlineData(2, "quick by 25 %")]
    public void A_skill_has_a_description_for_each_level(int levelIndex, string text)
    {
        // Texts are given for levels 1 and 3, while indices count from 0. Index 1 means level 2
        // and falls back to the text of level 1. The first argument turns -25 into 25; the second
        // points past the two values and must do no harm.
        var description = new LeveledDescription
        {
            levels = [new(1, "slow"), new(3, "quick by {0} %")],
            overrideArgs = [new(0, "{0:0}", useAbsoluteValue: true), new(5)],
        };
        Assert.Equal(text, description.GetDescription(levelIndex, [-25f, 1f]));
    }

    static UniversalEffect Stronger(float by) =>
        new() { buffs = [new() { attribute = Attribute.ExtractionDamage, value = by }] };
}
