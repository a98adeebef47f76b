using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Upgrades.Benches;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests what people hold while they cheer and dance.</summary>
public sealed class JoyTests : InStory
{
    /// <summary>Gus leans on his stick, and Edda wears her drum.</summary>
    [Theory]
    [InlineData("Bram", "ladle", false), InlineData("Joss", "hammer", false), InlineData("Ada", "telescope", false)]
    [InlineData("Wren", "basket_corn", false), InlineData("Hugo", "wrench", false), InlineData("Nils", "whistle", false)]
    [InlineData("Edda", "drum", true), InlineData("Gus", "stick", true)]
    public void Nobody_swings_what_he_carries_at_his_neighbours_while_he_cheers_or_dances(
        string who, string thing, bool isForJoy)
    {
        Begin("stay");
        var person = Find(who);
        person.Get<Engine.BehaviourTrees.BehaviourTree>()!.Enabled = false;
        person.SetActive(true);
        var body = person.GetInChildren<Animator>()!;
        foreach (var (movement, isSeen) in new[] { ("Cheer", isForJoy), ("Movement", true), ("Dance", isForJoy) })
        {
            body.CrossFade(movement, 0.1f);
            stage.Run(0.3);
            Assert.Equal((movement, isSeen),
                (movement, person.GetAllInChildren<MeshView>().Exists(one => one.model == thing)));
        }
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_hero_cheers_with_empty_hands_unless_he_has_a_new_tool(bool isToolNew)
    {
        Begin("stay");
        var hand = player.Hero.Get<CharacterEquipmentView>()!.FindSlot(EquipmentItemType.Tool)!.holder.sceneObject;
        player.Hero.GetInChildren<PlayerCheer>()!.Cheer(showsTool: isToolNew);
        stage.Run(0.5);
        Assert.Equal(isToolNew, hand.IsActive);
        stage.Run(3);
        Assert.True(hand.IsActive);
    }
}
