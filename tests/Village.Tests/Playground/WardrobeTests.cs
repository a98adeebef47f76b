/*
 * Leads the hero to the wardrobe and checks it by clicks in one test and by arrow keys in the
 * other. The click test compares the names of the objects under the preview holder with the
 * expected outfit, first with the crown locked, then after two prizes. Both tests must walk there
 * first, since the list of clothes is looked up in the active scene and is gone once the hero
 * leaves.
 */
using System.Linq;
using Dunefall.Content.Playground;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Spare.Interface.Previews;
using Dunefall.Game.Spare.Interface.Widgets;
using Dunefall.Game.Spare.Player.View;
using Xunit;

namespace Dunefall.Village.Tests.Playground;

/// <summary>Tests the wardrobe on the small stage of the playground.</summary>
public sealed class WardrobeTests() : InGame(FeatureTest.Name, seconds: 1)
{
    [Fact]
    public void Villagers_can_try_on_hats_and_a_random_prize_unlocks_new_ones()
    {
        player.WalkTo(new Vector3(-7, 0, -15));
        player.WalkTo(new Vector3(-13, 0, -23.5f));
        stage.Run(0.5);
        var worn = SceneManager.Active.Find<PreviewsHandler>()!.previewWearHolder;
        // Single makes the test fail if no slot, or more than one, has the name.
        SceneObject Slot(string name) =>
            SceneManager.FindAll<UISelectableItem>().Single(one => one.sceneObject.name == name).sceneObject;
        // The names come in the order of the children, so the villager is expected before the hat.
        string[] OnStage() =>
            [.. worn.Children.ToArray().Select(static one => one.sceneObject.name.Replace("(Clone)", ""))];
        void Press(string name)
        {
            Slot(name).GetInChildren<Button>()!.Click();
            stage.Frames(2);
        }
        Press("villager_gus");
        Press("nest");
        Press("bowl");
        Press("i_crown");
        // The bowl has replaced the nest, and the press on the locked crown has left the bowl in
        // place.
        Assert.Equal(["villager_gus", "bowl"], OnStage());
        // The first prize costs the gem, the second one a film.
        User.GetData().AddMoneys(1, MoneyType.HardCurrency, animateTime: 0);
        for (int i = 0; i < 2; i++)
        {
            SceneManager.Active.Find<UIScrollSwipe>()!.transform.Parent!.sceneObject.GetAllInChildren<Button>()
                .Single(static one => one.sceneObject.name == "Surprise").Click();
            stage.Run(8);
            // The first round spends the one gem, and the second begins and ends with none.
            Assert.Equal(0, User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency));
        }
        stage.Run(20);
        Press("villager_pip");
        Press("i_crown");
        Assert.Equal(["villager_pip", "i_crown"], OnStage());
        // The choice must reach the hero himself and not only the preview.
        Assert.Equal("i_crown on a head",
            player.Hero.GetInChildren<CharacterSkinView>()!.CurrentSkin!.Get<PeopleView>()!.model);
        player.WalkTo(new Vector3(-7, 0, -21));
        Assert.Null(SceneManager.Active.Find<UIScrollSwipe>());
        Assert.Empty(stage.Problems);
    }

    /// <summary>On the way to the clothes, the arrows pass the tool on the card of the quest, whose layout changes with
    /// its contents.</summary>
    [Fact]
    public void Arrow_keys_reach_the_clothes_in_the_wardrobe()
    {
        player.WalkTo(new Vector3(-7, 0, -15));
        player.WalkTo(new Vector3(-13, 0, -23.5f));
        stage.Run(1);
        CallButtons();
        for (int i = 0; i < 3; i++)
        {
            Touches.Script.Steer(-Vector2.UnitY);
            stage.Frames(2);
            // Letting go between the pushes makes them three separate steps down instead of one
            // long hold.
            Touches.Script.Steer(Vector2.Zero);
            stage.Run(0.2);
        }
        Assert.NotNull(SceneManager.Active.FindObject("Key Frame(Clone)")!.GetInParents<UISelectableItem>());
    }
}
