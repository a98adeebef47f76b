using System.Linq;
using Dunefall.Content.Effects;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Quests.Gems;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Screens.Tests;

public sealed class FeedbackTests : InGame
{
    [Fact]
    public void Popups_effects_and_sounds_that_the_rules_request_by_name_exist_in_the_village()
    {
        var popups = UIManager.GetModule<PopupsController>()!;
        Assert.NotNull(popups.RunPopup<TextPopup>("Require Level Popup", 1, new Vector2(0.01f))?.SetText("lvl 2", 32)
            .SetText2("PICKAXE", 32));
        Assert.NotNull(popups.RunPopup<TextIconPopup>("Require Level Popup 2", 1, new Vector2(0.01f)));
        Assert.NotNull(popups.RunPopup<CountIconPopup>(1, Vector2.One));
        foreach (var effect in EffectList.Service().fxTemplates)
            DiNodeExternal.Get<FxService>()!.PlayInstantiate(default, effect.Name);
        AudioHandler.PlayClip("screen transition");
        Assert.True(AudioHandler.soundsOn && AudioHandler.GetInstance().soundSource.isPlaying);
        stage.Run(3);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void An_open_price_highlights_its_resources_in_the_bag_until_it_closes()
    {
        foreach (
            var item in (CommonItem[])[Item.Sand, Item.Stone, Item.Iron, Item.Plank, Item.Glass, Item.Wood, Item.Sand])
            DiNodeExternal.Get<CharacterInventory>()!.AddInventoryItem(item, 1);
        stage.Run(4);
        var list = UIManager.instance!.GetInChildren<UIResourceList>()!;
        var glass = list.FindPanel(Item.Glass)!;
        Assert.Equal((5, false), (glass.transform.SiblingIndex, glass.backSelect.ActiveSelf));
        var panel = Array.Find(World.actualWorld!.UpgradePanels,
            static one => one.sceneObject.name == "House D Panel")!.Get<PanelLook>()!;
        panel.Show(instant: true);
        stage.Run(4);
        Assert.Equal((true, true), (glass.transform.SiblingIndex < list.countShowSlots, glass.backSelect.ActiveSelf));
        panel.Hide();
        stage.Run(1);
        Assert.False(glass.backSelect.ActiveSelf);
    }

    /// <summary>A price board asks for glass and then closes. Meanwhile the last stone is gone, and corn is
    /// new.</summary>
    [Fact]
    public void Goods_slide_to_their_new_places_in_the_list()
    {
        const float rowUnits = CounterPill.Step;
        var bag = DiNodeExternal.Get<CharacterInventory>()!;
        foreach (var item in (CommonItem[])[Item.Sand, Item.Stone, Item.Iron, Item.Plank, Item.Glass, Item.Wood])
            bag.AddInventoryItem(item, 1);
        stage.Run(4);
        var list = UIManager.instance!.GetInChildren<UIResourceList>()!;
        var sorting = DiNodeExternal.Get<UIResourceListSorting>()!;
        sorting.UpdateSorting([Item.Glass], UIResourceListSorting.UntilReset);
        Watch();
        bag.Collection.Remove(Item.Stone, 1);
        bag.AddInventoryItem(Item.Corn, 1);
        sorting.ResetToPriority([Item.Glass]);
        Watch();

        void Watch()
        {
            var before = list.Panels.ToDictionary(static row => row, static row => row.transform.LocalPosition.Y);
            for (int i = 0; i < 60; i++)
            {
                stage.Frames();
                foreach (var row in list.Panels)
                {
                    float height = row.transform.LocalPosition.Y;
                    Assert.InRange(height - before.GetValueOrDefault(row, height), -rowUnits / 2, rowUnits / 2);
                    before[row] = height;
                }
            }
            foreach (var row in list.Panels)
                Assert.Equal(-rowUnits * row.transform.SiblingIndex, row.transform.LocalPosition.Y, tolerance: 1);
        }
    }

    [Theory]
    [InlineData(1280, 720, false), InlineData(540, 960, false), InlineData(1280, 720, true), InlineData(540, 960, true)]
    public void Gains_stay_above_the_bar_that_shows_how_much_sand_the_hero_has_while_he_walks_and_rides(
        int width, int height, bool rides)
    {
        Screen.Resize(width, height);
        player.Hero.Get<Rigidbody>()!.Position = new Vector3(0, 0, -18);
        if (rides)
        {
            DiNodeExternal.Get<GameplayRewardsService>()!.GetSharedData(GameplayRewardType.Monowheel).AbilityTime = 60;
            new EquipmentItemSerialized(Lent.Monowheel).AddSlot(Bag, player.Hero.Get<IDiNode>());
        }
        stage.Run(2);
        var bar = player.Hero.GetInChildren<CapacityBar>()!;
        Assert.True(bar.uiElement.IsShowed);
        int seen = 0;
        for (int i = 0; i < 240; i++)
        {
            if (i % 30 == 0)
            {
                Bag.Add(Item.Wood, 1);
                Bag.Add(Item.Iron, 1);
                Touches.Script.Steer(i % 60 == 0 ? new Vector2(0.5f, 1) : new Vector2(-0.5f, -1));
            }
            stage.Frames();
            var covered = Ui.AreaOnScreen((RectTransform)bar.transform);
            foreach (var gain in UIManager.GetModule<PopupsController>()!.GetAllInChildren<CountIconPopup>())
            {
                var number = Ui.AreaOnScreen((RectTransform)gain.text.transform);
                Assert.False(number.Meets(covered), $"{gain.text.text} at {number} covers the bar at {covered}");
                Assert.InRange(number.Y - covered.Max.Y, 0, 0.1f * height);
                seen++;
            }
        }
        Assert.True(seen > 200);
        Touches.Script.Steer(Vector2.Zero);
        Screen.Resize(1280, 720);
    }

    [Theory]
    [InlineData(1280, 720), InlineData(540, 960)]
    public void The_players_first_gems_fly_to_a_counter_that_appears_for_them(int width, int height)
    {
        Screen.Resize(width, height);
        stage.Run(0.1);
        var counter = UIManager.GetModule<UIMoneys>()!.GetMoneyType(MoneyType.HardCurrency)!;
        Assert.False(counter.canvas.sceneObject.IsActive);
        UIManager.GetModule<UIGemsGiveAnimation>()!.PlayAnimation(1, static () => { });
        stage.Run(0.3);
        var gem = UIManager.GetModule<UIEffects>()!.GetInChildren<Image>()!;
        stage.RunUntil(() => !gem.sceneObject.IsActive, seconds: 2);
        Assert.True(counter.canvas.sceneObject.IsActive);
        Assert.InRange(Vector2.Distance(Ui.PixelOf(gem.Rect), Ui.PixelOf(counter.icon.Rect)), 0, 12);
        Screen.Resize(1280, 720);
    }

    [Fact]
    public void A_rare_item_shows_its_message_when_the_hero_gets_it_but_not_again_after_a_restart()
    {
        static UIRibbon Ribbon() => UIManager.GetModule<UIRibbon>()!;
        Bag.Add(Item.Wood, 1);
        stage.Run(0.2);
        Assert.False(Ribbon().sceneObject.IsActive);
        Bag.Add(Item.HeartSeed, 1);
        stage.Run(0.2);
        Assert.Equal((true, "It beats. Very softly.", Item.HeartSeed.icon),
            (Ribbon().sceneObject.IsActive, Ribbon().label.text, Ribbon().icon.sprite));
        stage.Run(4);
        Restart();
        stage.Run(1);
        Assert.Equal((false, 1), (Ribbon().sceneObject.IsActive, player.Has(Item.HeartSeed)));
    }

    [Fact]
    public void Two_messages_at_the_same_time_are_shown_one_after_the_other()
    {
        foreach (var celebration in SceneManager.FindAll<Celebration>()[..2])
            celebration.Play();
        var ribbon = UIManager.GetModule<UIRibbon>()!;
        var told = new List<string>();
        for (int i = 0; i < 20; i++)
        {
            stage.Run(0.5);
            if (ribbon.sceneObject.IsActive && !told.Contains(ribbon.label.text))
                told.Add(ribbon.label.text);
        }
        Assert.Equal(2, told.Count);
    }
}
