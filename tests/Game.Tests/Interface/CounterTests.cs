using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Session;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface.Counters;
using Dunefall.Game.Tests.Core.Save;
using Xunit;
using static Dunefall.Game.Interface.Counters.UICounterManager;

namespace Dunefall.Game.Tests.Interface;

public sealed class CounterTests : OnStage
{
    static readonly Template view = new("Counter", static () =>
    {
        Label name = new();
        Label time = new();
        var icon = new Image();
        return Ui.Object("", Anchor.Centre, default, default,
            new UICounter { timerIcon = icon, timerNameText = name, timerTimeText = time },
            Ui.Object("Icon", Anchor.Centre, default, default, icon),
            Ui.Object("Name", Anchor.Centre, default, default, name),
            Ui.Object("Time", Anchor.Centre, default, default, time));
    });

    UICounterManager Start()
    {
        var layout = new VerticalLayout();
        var manager = new UICounterManager
        {
            timersLayout = layout, timerTemplate = view,
            timersData =
            [
                new() { timerName = "boost", timerCountType = CountType.realtime, timeTotal = 100 },
                new() { timerName = "chest", timerCountType = CountType.timestamp, timeTotal = 3725 },
                new() { timerName = "steps", timerCountType = CountType.manual, timeTotal = 3 },
            ],
        };
        new SavedGame(folder,
            () => [Ui.OnScreen("Screen", manager, Ui.Object("List", Anchor.Centre, default, default, layout))]).Start();
        stage.Frames();
        manager.InitializeTimer();
        return manager;
    }

    static string Shown(UICounterManager manager) =>
        string.Join(", ", manager.timers.Select(static one => $"{one.timerNameText.text} {one.timerTimeText.text}"));

    [Fact]
    public void Running_counters_go_on_at_the_next_start()
    {
        var manager = Start();
        foreach (var counter in manager.timersData)
            manager.RunTimer(counter.timerName, counter.timerCountType == CountType.manual ? 0 : null);
        Assert.Equal("boost 01:40, chest 02:05, steps LVL 0/3", Shown(manager));
        stage.Run(10.5);
        manager.ManualCountTimer(-1, 2);
        Assert.Equal("boost 01:29, chest 01:54, steps LVL 1/3", Shown(manager));
        User.GetData().SaveData();
        Preferences.Set("UICounters", Preferences.GetText("UICounters") + "gone+5+7/broken/boost+many+7/");
        Preferences.Flush();

        stage.Clock.Skip(TimeSpan.FromMinutes(1));
        manager = Start();
        Assert.Equal(3, stage.Problems.Count);
        Assert.StartsWith("boost 01:29, chest 00:5", Shown(manager));
        int complete = 0;
        manager.timersData[2].onTimerComplete += () => complete++;
        manager.ManualCountTimer(-1, 2);
        manager.ManualCountTimer(-1, 2);
        manager.ManualCountTimer(-1, 2);
        Assert.Equal(1, complete);
        stage.Run(60);
        Assert.Equal("boost 00:28, chest 59:54", Shown(manager));
        stage.Run(30);
        Assert.Equal("chest 59:24", Shown(manager));
        manager.FinishAllActiveTimers();
        User.GetData().SaveData();
        Assert.Equal("", Preferences.GetText("UICounters"));
    }

    [Fact]
    public void The_frame_rate_display_changes_twice_a_second()
    {
        var label = new Label();
        stage.Add(Ui.OnScreen("Screen", new UIFpsCounter { label = label }, label));
        stage.Run(0.6);
        Assert.Equal("60.00FPS", label.text);
    }

    [Fact]
    public void The_debug_sliders_turn_the_camera_around_the_hero()
    {
        var camera = new Camera();
        var follower = new TransformFollower
        {
            positionOffset = new Vector3(0, 0, -10), eulerOffset = new Vector3(0, 350, 0),
            target = stage.Add(new SceneObject("Hero")).transform,
        };
        stage.Add(new SceneObject("Rig")
        {
            new CameraHandler
            {
                mainCamera = camera, uiCamera = camera, worldUICamera = camera, mainCameraFollower = follower
            },
            new SceneObject("Camera") { camera, follower },
        });
        Slider zoom = new();
        Slider turn = new();
        Label near = new();
        Label angle = new();
        SceneObject Holding(Component one) => Ui.Object("Part", Anchor.Centre, default, default, one);
        stage.Add(Ui.OnScreen(
            "Screen",
            new UiDebugCamera { zoomSlider = zoom, rotateSlider = turn, zoomValueText = near, rotateValueText = angle },
            Holding(zoom),
            Holding(turn),
            Holding(near),
            Holding(angle)));
        Assert.Equal((3, 20, 10, "10.0"), (zoom.min, zoom.max, zoom.Value, near.text));
        turn.Value = 90;
        zoom.Value = 5;
        Assert.Equal(0, Vector3.Distance(new Vector3(-5, 0, 0), camera.transform.Position), 0.01f);
        Assert.Equal(80, follower.eulerOffset.Y, 0.01f);
        Assert.Equal("90.0", angle.text);
    }
}
