using System.IO;
using Dunefall.Content;
using Dunefall.Content.Home;
using Dunefall.Content.Interface;
using Dunefall.Content.Loading;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests that the game can be played in a window of any shape, and that the window may change its shape at any
/// moment.</summary>
public sealed class WindowShapeTests : InStory
{
    /// <summary>Sizes of phones, of nearly square windows and of wide ones.</summary>
    [Theory]
    [InlineData(540, 960), InlineData(960, 1010), InlineData(1000, 1000), InlineData(800, 600), InlineData(1280, 720)]
    public void No_counter_covers_the_hero(int width, int height)
    {
        Begin("stall");
        Screen.Resize(width, height);
        stage.Run(2);
        var hero = Sight.Outline(Sight.Person(player.Hero.transform.Position));
        foreach (ref readonly var part in CanvasRunner.Elements)
            if (part is { IsSeen: true, Canvas.isInWorld: false, Graphic: { } graphic })
                Assert.False(Ui.AreaOnScreen(graphic.Rect).Meets(hero), graphic.sceneObject.Path);
        Screen.Resize(1280, 720);
    }

    [Theory]
    [InlineData(540, 960), InlineData(1000, 1000), InlineData(800, 600)]
    public void The_question_for_a_rating_does_not_cover_the_quest_card(int width, int height)
    {
        BeginBefore("east_sand");
        Screen.Resize(width, height);
        Go(new Vector3(0, 0, -14));
        stage.Run(6);
        var question = UIManager.GetModule<UIRateUs>()!;
        question.InitializeRateUs();
        Live(UIRateUs.PopupCurrentTimer + 1);
        question.NoteStep();
        stage.RunUntil(() => question.IsShowed);
        stage.Run(0.5);
        Assert.False(UIManager.GetModule<UIQuestInfo>()!.IsThere);
        Screen.Resize(1280, 720);
    }

    /// <summary>The window is turned upright while the game loads, shows news about a better building, or shows the
    /// developers' panel.</summary>
    [Theory]
    [InlineData("loading"), InlineData("news"), InlineData("panel")]
    public void Everything_lies_in_a_turned_window_as_if_the_game_had_started_in_that_shape(string what)
    {
        var turned = Look(1280, 720);
        var upright = Look(540, 960);
        Assert.NotEmpty(upright);
        Assert.Equal(upright, turned);

        string[] Look(int width, int height)
        {
            Directory.Delete(folder, recursive: true);
            ProcessState.Reset();
            Screen.Resize(width, height);
            Launch.Begin(folder, what == "loading" ? LoadingScene.Name : HomeScene.Name, isDebug: true);
            stage.Frames(2);
            if (what == "news")
                UIManager.GetModule<UP_Popup>()!
                    .Announce(Panel("Water Basin Rings").Holder!.GetPopupInfo(), 0, UpgradePopup.Line).begin();
            if (what == "panel")
                UIManager.GetModule<UIDebug>()!.ShowButtonsPanel();
            stage.Frames(2);
            Screen.Resize(540, 960);
            stage.Run(what == "news" ? 2 : 0.1);
            var parts = new List<string>();
            foreach (ref readonly var part in CanvasRunner.Elements)
                if (part is { Canvas.isInWorld: false, Graphic: { Rect: var rect } })
                    parts.Add($"{rect.sceneObject.Path} {Ui.AreaOnScreen(rect).Min:0} {rect.Size:0}");
            return [.. parts];
        }
    }
}
