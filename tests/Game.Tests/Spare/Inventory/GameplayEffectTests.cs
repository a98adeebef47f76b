/*
 * Tests effects that act on the attributes of a hero, whose extraction damage starts at 1. The
 * constructor registers that variable before the hero enters the stage, and each test then adds
 * one effect and reads the variables it touches.
 */
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Spare.Inventory.Effects;
using Xunit;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Game.Tests.Spare.Inventory;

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
    public void New_doses_of_poison_replace_the_oldest_ones_and_wear_off()
    {
        var resistance = new BuffVariable(0);
        var poison = new PoisoningEffect { damageResistanceVar = resistance };
        hero.AddEffect(poison);
        // The stacks are limited to 30, so 28 and 5 don't fit, and 3 of the older ones give way.
        // The other 25 end after one second, leaving 5, each worth 0.05 of resistance.
        poison.AddStacks(28, 1);
        poison.AddStacks(5, 2);
        Assert.Equal(30, poison.StackCount);
        stage.Run(1.1);
        Assert.Equal(5, poison.StackCount);
        Assert.Equal(0.25f, resistance.value, 1e-4f);
        stage.Run(1);
        Assert.Equal((0, 0f), (poison.StackCount, MathF.Round(resistance.value, 4)));
    }

    [Fact]
    public void Effects_with_source_tags_change_a_value_only_on_request()
    {
        var effect = Stronger(3);
        effect.buffs[0].sourceTags = [GameplayTag.UseBuffForEvaluateVar];
        hero.AddEffect(effect);
        var modifier = new OwnerMetaAttributeModifier { metaAttribute = Attribute.ExtractionDamage };
        Assert.Equal(1, damage.value);
        // The tagged buff leaves the damage at 1, but the modifier adds its 3 to the given 4. An
        // owner without attributes gets the number back unchanged.
        Assert.Equal(7, modifier.Apply(4, hero));
        Assert.Equal(-4, modifier.Apply(-4, "nobody"));
    }

    static UniversalEffect Stronger(float by) =>
        new() { buffs = [new() { attribute = Attribute.ExtractionDamage, value = by }] };
}
