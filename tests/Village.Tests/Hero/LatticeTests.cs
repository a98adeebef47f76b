/*
 * Tests the lattice that a hero with a burner can cut open, and the card through which the player
 * starts it. A test puts the hero at the lattice or its card, with or without a burner, and then
 * plays the animation directly or uses the button. The results are read from the lattice's parts,
 * its IsDone flag, the path search and the state of the card.
 */
using Dunefall.Content.Effects;
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Village.Tests.Hero;

public sealed class LatticeTests() : InGame(seconds: 1)
{
    /// <summary>
    /// Searches the active scene on each use, so that after Restart() it gives the lattice of the
    /// new scene and not the old one.
    /// </summary>
    static BreakableLattice Lattice => SceneManager.Active.Find<BreakableLattice>()!;

    [Fact]
    public void A_hero_with_a_burner_cuts_the_lattice_and_it_stays_open_after_a_restart()
    {
        new EquipmentItemSerialized(Tool.Burner).AddSlot(Bag, null);
        var hero = player.Hero;
        hero.transform.Position = Lattice.so.transform.Position;
        stage.Run(1);
        Assert.Equal(Vector3.One, Lattice.edges.transform.LocalScale);
        Assert.False(Lattice.gasCan.sceneObject.IsActive);
        Lattice.PlayAnimation();
        // The sparks are looked for among the hero's children. When they fly, the gas can must be
        // visible and the edges nearly shrunk away.
        stage.RunUntil(() => hero.GetAllInChildren<ParticleEffect>()
            .Exists(static one => one.IsEmitting && one.kind == EffectList.WeldingSparks), seconds: 2);
        Assert.True(Lattice.gasCan.sceneObject.IsActive && Lattice.edges.transform.LocalScale.X < 0.1f);
        stage.RunUntil(() => Lattice.IsDone, seconds: 8);
        // IsDone becomes true before the fall is over. 1.9 seconds later the lattice's up
        // direction is almost level, so it lies flat, and after two more seconds it is hidden.
        stage.Run(1.9);
        Assert.InRange(Lattice.latice.transform.Up.Y, -0.2f, 0.2f);
        stage.Run(2);
        Assert.False(Lattice.latice.sceneObject.IsActive || Lattice.gasCan.sceneObject.IsActive);
        Restart();
        Assert.True(Lattice.IsDone);
        Assert.False(Lattice.latice.sceneObject.IsActive || Lattice.edges.sceneObject.IsActive);
        var path = new NavigationPath();
        // Searches a way from Z 12 to Z 18. IsComplete shows that the restored lattice no longer
        // blocks it, and not only that its parts are hidden.
        NavigationWorld.FindPath(new Vector3(0, 0, 12), new Vector3(0, 0, 18), path);
        Assert.True(path.IsComplete);
        Assert.Empty(stage.Problems);
    }

    /// <summary>Metres from the card: on the path, and beside it.</summary>
    [Theory]
    [InlineData(0, -2.8f), InlineData(2.6f, 0.8f)]
    public void The_lattice_can_be_cut_from_every_place_where_its_card_is_open(float x, float z)
    {
        new EquipmentItemSerialized(Tool.Burner).AddSlot(Bag, null);
        var card = Lattice.GetInChildren<UIConditionModule>()!;
        player.Hero.Get<Rigidbody>()!.Position = card.transform.Position + new Vector3(x, 0, z);
        stage.RunUntil(() => !card.IsHide, seconds: 2);
        // Waits half a second after the card stops hiding, so the key isn't pressed in the first
        // frame of its opening.
        stage.Run(0.5);
        Press(MenuKey.Confirm);
        stage.RunUntil(static () => Lattice.IsDone, seconds: 6);
    }

    [Fact]
    public void The_button_of_the_lattice_draws_attention_to_itself_for_a_hero_who_comes_with_a_burner()
    {
        new EquipmentItemSerialized(Tool.Burner).AddSlot(Bag, null);
        var card = Lattice.GetInChildren<UIConditionModule>()!;
        player.Hero.Get<Rigidbody>()!.Position = card.transform.Position;
        // A scale above 1.05 means that the button has grown beyond its normal size without being
        // pressed.
        stage.RunUntil(() => card.button.button.transform.LocalScale.X > 1.05f, seconds: 3);
    }

    [Fact]
    public void The_button_of_the_lattice_shakes_while_the_player_cannot_be_led_to_a_burner()
    {
        var card = Lattice.GetInChildren<UIConditionModule>()!;
        player.Hero.Get<Rigidbody>()!.Position = card.transform.Position;
        stage.RunUntil(() => !card.IsHide, seconds: 2);
        stage.Run(0.5);
        var button = card.button.button;
        // Neither a burner nor its recipe has been given here, so the click can't cut and has
        // nowhere to lead. The face must be off centre after 0.1 seconds and back at rest half a
        // second later.
        button.Click();
        stage.Run(0.1);
        Assert.NotEqual(0, button.face!.anchoredPosition.X);
        stage.Run(0.5);
        Assert.Equal(0, button.face.anchoredPosition.X, 0.01f);
    }

    [Fact]
    public void The_card_of_the_lattice_offers_to_find_a_burner_only_while_the_hero_has_none()
    {
        // With the recipe unlocked there is a way to get a burner, so the search button has
        // something to lead to.
        UIManager.GetModule<UICraftTable>()!.UnlockRecipe(Craft.Burner.recipe, updateSlots: true, showPopup: false);
        var hero = player.Hero;
        hero.transform.Position = Lattice.so.transform.Position - Vector3.UnitZ;
        stage.Run(1);
        var line = Lattice.GetInChildren<UP_ResourceSlot>()!;
        Assert.True(line.searchButton!.IsActive);
        new EquipmentItemSerialized(Tool.Burner).AddSlot(hero.Get<CharacterInventory>()!.Collection, null);
        // No frame runs between adding the burner and this check, so the line has to react to the
        // change at once.
        Assert.False(line.searchButton.IsActive);
    }
}
