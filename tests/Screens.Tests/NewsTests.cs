using System.Linq;
using Dunefall.Content.Interface;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Homes;
using Xunit;

namespace Dunefall.Screens.Tests;

public sealed class NewsTests : InStory
{
    static UIRibbon Ribbon => UIManager.GetModule<UIRibbon>()!;

    [Theory]
    [InlineData(540, 960), InlineData(540, 760), InlineData(1024, 768), InlineData(1280, 800)]
    public void News_covers_no_counter_and_no_goods_and_fits_into_its_place_in_every_language(int width, int height)
    {
        Begin("free");
        BeRich();
        Screen.Resize(width, height);
        stage.Run(2);
        var ribbon = UIManager.GetModule<UIRibbon>()!;
        var popup = UIManager.GetModule<UP_Popup>()!;
        UIRibbon.Tell("The vacuum bench is ready!");
        popup.Show(Panel("Water Basin Rings").Holder!.GetPopupInfo(), 0, 0, UpgradePopup.Line);
        stage.RunUntil(() => ribbon.sceneObject.IsActive, seconds: 5);
        stage.Run(0.8);
        AssertCoversNothing(ribbon.ribbon);
        stage.RunUntil(() => popup.sceneObject.IsActive, seconds: 5);
        stage.Run(0.8);
        AssertCoversNothing(popup.icon.Rect, popup.levelText.Rect, popup.downImage);
        foreach (var language in Enum.GetValues<PlovexLanguage>())
        {
            LocalizationConfig.SetLanguage(language);
            foreach (string rooms in (string[])["House B Rooms", "Vacuum"])
            {
                var better = Panel(rooms).Holder!.GetPopupInfo();
                better.title = Plovex.texts.Find("ready_more_coins", language);
                popup.Announce(better, 0, UpgradePopup.Line).begin();
                stage.Run(0.1);
                foreach (var text in popup.GetAllInChildren<Label>())
                    Assert.True(text.PreferredSize.X * text.Layout.Size / text.size <= text.Rect.Size.X + 1,
                        $"{text.text} is too long");
            }
        }
        Screen.Resize(1280, 720);

        static void AssertCoversNothing(params RectTransform[] parts) => Assert.Empty(
            from part in parts
            from other in Counters()
            where Ui.AreaOnScreen(part).Meets(Ui.AreaOnScreen(other))
            select $"{part} covers {other}");

        static IEnumerable<RectTransform> Counters() =>
            from one in (SceneObject?[])[SceneManager.Find<UIResourceList>()!.sceneObject,
                SceneManager.Find<UIVillagersCountInfo>()!.content, SceneManager.Find<UIWaterInfo>()!.content,
                .. UIManager.GetModule<UIMoneys>()!.moneyTypes.Select(static money => money.canvas.sceneObject),
                UIManager.GetModule<UIQuestInfo>()!.sceneObject]
            where one is { IsActive: true }
                && Array.Exists(CanvasRunner.Elements.ToArray(),
                    part => part.IsSeen && part.Graphic!.transform.IsBelow(one.transform))
            select (RectTransform)one.transform;
    }

    /// <summary>The card offers a stronger pickaxe or a chest, and its button stands under the player's finger. Beside
    /// the chest, the only room during the news is where the lists are at other times.</summary>
    [Theory]
    [InlineData("house_b", "Super Pickaxe Offer", 6, -13), InlineData("house_d", "Gold Chest Green", -5.9f, 0.2f)]
    public void News_on_an_upright_screen_moves_no_card_beside_the_hero(string step, string offer, float x, float z)
    {
        Begin(step);
        var card = ComeToOffer(new Vector3(x, 0, z), offer);
        var place = card.anchoredPosition;
        float farthest = 0;
        UIRibbon.Tell("It rains!");
        stage.RunUntil(static () => Ribbon.IsShowed, seconds: 30);
        for (int frame = 0; frame < 400; frame++)
        {
            stage.Frames(1);
            farthest = MathF.Max(farthest, Vector2.Distance(place, card.anchoredPosition));
        }
        Assert.False(Ribbon.IsShowed);
        Screen.Resize(1280, 720);
        Assert.InRange(farthest, 0, 10);
    }

    /// <summary>The counters and lists come back only after the news.</summary>
    [Fact]
    public void News_right_after_a_flight_covers_no_card_beside_the_hero()
    {
        Begin("house_b");
        var offer = SceneManager.Active.FindObject("Super Pickaxe Offer")!.transform.Position;
        var card = ComeToOffer(offer + new Vector3(0, 0, -1.2f));
        Spotlight.Await(new Act(Rank.Flight) { begin = () => CameraStaticService.Swoop(offer, distance: 20, 1.5f) });
        stage.RunUntil(static () => CameraHandler.IsAway, seconds: 20);
        UIRibbon.Tell("It rains!");
        stage.RunUntil(static () => Ribbon.IsShowed && !CameraHandler.IsAway, seconds: 30);
        stage.Run(1);
        bool isCovered = Ui.AreaOnScreen(card).Meets(Ui.AreaOnScreen(Ribbon.ribbon));
        Screen.Resize(1280, 720);
        Assert.False(isCovered);
    }

    /// <summary>Leads the hero to the card with the offer on an upright screen, and returns the card. A chest doesn't
    /// appear once he is beside it, so he comes from farther away.</summary>
    RectTransform ComeToOffer(Vector3 place, string offer = "Super Pickaxe Offer")
    {
        Screen.Resize(540, 960);
        Go(place - new Vector3(0, 0, 5));
        stage.Run(1);
        Go(place);
        stage.RunUntil(static () => Spotlight.IsFree, seconds: 30);
        stage.Run(4);
        return (RectTransform)SceneManager.FindAll<StaysInSight>()
            .Find(one => one.sceneObject.Path.Contains($"{offer}/Offer"))!.transform;
    }
}
