using Dunefall.Game.Inventory.Attributes;
using Xunit;

namespace Dunefall.Game.Tests.Inventory;

/// <summary>Tests abilities and objects that depend on the state of a character.</summary>
public sealed class CharacterStateTests : OnStage
{
    readonly GameplayAttributes attributes = new();

    [Fact]
    public void A_running_cooldown_adapts_when_its_character_gets_faster_or_slower()
    {
        stage.Add(attributes);
        var told = new List<string>();
        var haste = new BuffVariable(0.5f);
        var ability = new AbilityCooldownComponent(attributes, 2, () => told.Add("free")) { mul = haste };
        ability.OnCooldownComplete += () => told.Add(ability.isCooldown ? "over" : "all over");
        ability.Cooldown();
        stage.Run(0.8);
        ability.Cooldown();
        Assert.Empty(told);
        stage.Run(0.3);
        Assert.Equal(["over", "free", "all over"], told);

        ability.Cooldown();
        stage.Run(0.5);
        haste.baseValue = 1;
        stage.Run(1.3);
        Assert.Equal(3, told.Count);
        stage.Run(0.3);
        Assert.Equal(6, told.Count);
        ability.Cooldown();
        ability.Dispose();
        ability.Cooldown();
        stage.Run(3);
        Assert.Equal(6, told.Count);
    }
}
