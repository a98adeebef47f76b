using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Tests.Player;
using Xunit;

namespace Dunefall.Game.Tests.Quests;

public sealed class CameraFlightTests : OnStage
{
    static readonly Vector3 tree = new(0, 0, 40);

    readonly TransformFollower camera = new();
    int landings;

    public CameraFlightTests()
    {
        var main = new Camera();
        var screen = new Camera();
        var world = new Camera();
        camera.target = stage.Add(new SceneObject("Hero")).transform;
        stage.Add(new SceneObject("Rig")
        {
            new CameraHandler
            {
                mainCameraFollower = camera, mainCamera = main, uiCamera = screen, worldUICamera = world
            },
            new SceneObject("Main") { main, camera },
            new SceneObject("UI") { screen }, new SceneObject("World UI") { world },
        });
        User.GetInput().inputEnabled = true;
        stage.Run(0.2);
    }

    void Fly() => CameraStaticService.ShowTutorCamera(tree, 2, onComplete: () => landings++);

    static int Places => SceneManager.Active.Roots.Count;

    [Fact]
    public void Only_one_camera_flight_begins_with_a_press_and_the_next_can_follow_it()
    {
        int things = Places;
        Fly();
        CameraStaticService.ShowTutorCamera(-tree);
        stage.Run(1.5);
        Assert.Equal(40, camera.transform.Position.Z, 0.01f);
        stage.Run(1.7);
        Assert.Equal((1, false, true, things), (landings, CameraStaticService.IsRunning, camera.Enabled, Places));
        Assert.True(User.GetInput().inputEnabled);
        Fly();
        stage.Run(3.2);
        Assert.Equal(2, landings);
    }

    [Theory]
    [InlineData(1.5, 0), InlineData(2.5, 1)]
    public void Stopping_a_camera_flight_cleans_up_and_does_not_disturb_the_next_one(double after, int reports)
    {
        int things = Places;
        Fly();
        stage.Run(after);
        CameraStaticService.StopTutorCamera();
        stage.Run(0.02);
        Assert.Equal((false, true, true, things),
            (CameraStaticService.IsRunning, camera.Enabled, User.GetInput().inputEnabled, Places));
        stage.RunUntil(() => !camera.isTweened);
        Fly();
        stage.Run(0.8);
        Assert.Equal((reports, false, true), (landings, camera.Enabled, CameraStaticService.IsRunning));
    }

    /// <summary>The player already steers when the flight begins, so he first has to let go and steer again.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Steering_ends_a_camera_flight(bool isAsked)
    {
        Touches.Script.Steer(Vector2.UnitY);
        if (isAsked)
            Fly();
        else
            CameraStaticService.Swoop(tree, 5, 10);
        stage.Run(1.5);
        Assert.Equal((true, false), (CameraHandler.IsAway, User.GetInput().inputEnabled));
        Touches.Script.Steer(default);
        stage.Run(0.2);
        Assert.Equal((true, true), (CameraHandler.IsAway, User.GetInput().inputEnabled));
        Touches.Script.Steer(Vector2.UnitY);
        stage.Run(0.2);
        Assert.Equal((false, TransformFollower.PositionMode.worldMode), (CameraHandler.IsAway, camera.positionMode));
    }

    /// <summary>A blow shakes the camera on its way to the place, while it stays there and on its way back.</summary>
    [Theory]
    [InlineData(0.5, true), InlineData(1.5, true), InlineData(2.5, true)]
    [InlineData(0.5, false), InlineData(1.5, false), InlineData(2.5, false)]
    public void Steering_out_of_a_flight_ends_the_shake_of_the_camera(double secondsUntilBlow, bool isAsked)
    {
        var hero = camera.target;
        if (isAsked)
            Fly();
        else
            CameraStaticService.Swoop(tree, 5, 1);
        stage.Run(secondsUntilBlow);
        camera.Shake(strength: 0.5f, time: 0.4f, vibrato: 20);
        stage.Run(0.1);
        Touches.Script.Steer(Vector2.UnitY);
        stage.Run(0.1);
        camera.SetTarget(hero);
        stage.Run(3);
        Assert.Equal(0, Vector3.Distance(camera.Home, camera.transform.Position), 0.01f);
    }

    [Fact]
    public void A_new_camera_preset_takes_effect_when_the_flight_is_over()
    {
        camera.LookAtTween(tree, null, 0, lookDelay: 1);
        stage.Run(0.5);
        camera.SetPreset(camera.GetPreset() with
        {
            positionMode = TransformFollower.PositionMode.worldMode,
            positionOffset = new Vector3(0, 5, 0)
        });
        stage.Run(1);
        Assert.Equal(40, camera.transform.Position.Z, 0.01f);
        stage.Run(3);
        Assert.Equal(5, camera.transform.Position.Y, 0.1f);
    }

    [Fact]
    public void A_flight_waits_until_the_camera_is_free_and_leaves_the_player_in_control_meanwhile()
    {
        var look = new CameraLookAtTween { target = camera.target };
        stage.Add(new SceneObject("Step")
        {
            new ConditionValidator { conditionArray = { Conditions = [new Count(1)] } },
            new GameActionOnValidation { events = [look] },
        });
        stage.Run(0.1);
        camera.LookAtTween(tree, null, 5, lookDelay: 2);
        look.FireAction();
        stage.Run(3.9);
        Assert.True(User.GetInput().inputEnabled);
        stage.RunUntil(() => !User.GetInput().inputEnabled, seconds: 1);
        stage.RunUntil(() => User.GetInput().inputEnabled, seconds: 3.2);
    }

    [Fact]
    public void What_a_flight_would_show_happens_at_once_if_the_camera_is_busy_and_the_player_stays_in_control()
    {
        camera.LookAtTween(tree, null, 5, lookDelay: 2);
        bool hasHappened = false;
        CameraStaticService.Swoop(tree, 5, 1, happens: () => hasHappened = true);
        Assert.Equal((true, true), (hasHappened, User.GetInput().inputEnabled));
    }

    /// <summary>A price's card is laid out for that view, so it is then fully on the screen.</summary>
    [Fact]
    public void A_flight_without_a_distance_shows_the_place_as_if_the_hero_stood_there()
    {
        camera.positionOffset = new Vector3(0, 19, -15);
        var look =
            new CameraLookAtTween { target = stage.Add(new SceneObject("Price", at: tree)).transform, distance = null };
        stage.Add(new SceneObject("Step")
        {
            new ConditionValidator { conditionArray = { Conditions = [new Count(1)] } },
            new GameActionOnValidation { events = [look] },
        });
        stage.Run(0.1);
        look.FireAction();
        stage.Run(1.5);
        Assert.Equal(0, Vector3.Distance(tree + camera.positionOffset, camera.transform.Position), 0.01f);
    }

    [Fact]
    public void A_player_who_looks_for_an_item_is_shown_the_nearest_source()
    {
        var asked = new List<string>();
        foreach (var (name, x) in new[] { ("far", 9), ("near", 3) })
        {
            var finder = new ResourceFinder { mineResources = { Rock.Gem } };
            finder.onFocusEvent += () => asked.Add(name);
            stage.Add(new SceneObject(name, at: new Vector3(x, 0, 0)) { finder });
        }
        var search = stage.Add(
            new Player_FindResources { pickaxe = new EquipmentItem { name = "Pickaxe", tiers = [] } }, "Search");
        Assert.False(search.FindAndFocusResource(Rock.Stone));
        Assert.True(search.FindAndFocusResource(Rock.Gem));
        Assert.False(search.FindAndFocusResource(Rock.Gem));
        Assert.Equal(["near"], asked);
        stage.Run(1.5);
        Assert.Equal(3, camera.transform.Position.X, 0.01f);
    }

    [Fact]
    public void Rocks_under_sand_are_shown_only_if_no_free_rock_is_left()
    {
        ExtractableResource buried = Rock.Compose(name: "Buried");
        ExtractableResource free = Rock.Compose(name: "Free");
        buried.LockExtraction.Add(this);
        buried.transform.Position = new Vector3(2, 0, 0);
        free.transform.Position = new Vector3(7, 0, 0);
        stage.Add(new SceneObject("World") { new World(), buried.sceneObject, free.sceneObject });
        var search = stage.Add(
            new Player_FindResources { pickaxe = new EquipmentItem { name = "Pickaxe", tiers = [] } }, "Search");
        stage.Run(0.1);
        Assert.True(search.FindAndFocusResource(Rock.Stone));
        stage.Run(1.5);
        Assert.Equal(7, camera.transform.Position.X, 0.01f);
        stage.Run(2);
        free.Strike(100);
        Assert.True(search.FindAndFocusResource(Rock.Stone));
        stage.Run(1.5);
        Assert.Equal(2, camera.transform.Position.X, 0.01f);
    }

    /// <summary>The camera shows something by itself, or what the player has asked for before.</summary>
    [Theory]
    [InlineData(true, 0.5), InlineData(true, 1.5), InlineData(true, 3.5)]
    [InlineData(false, 0.5), InlineData(false, 1.5), InlineData(false, 3.5)]
    public void A_player_who_looks_for_an_item_during_a_camera_flight_is_shown_it_at_once(bool isAsked, double after)
    {
        int things = Places;
        if (isAsked)
            Fly();
        else
            CameraStaticService.Swoop(tree, 5, 2);
        stage.Run(after);
        var search = stage.Add(
            new Player_FindResources { pickaxe = new EquipmentItem { name = "Pickaxe", tiers = [] } }, "Search");
        stage.Add(new SceneObject("Gems", at: -tree) { new ResourceFinder { mineResources = { Rock.Gem } } });
        Assert.True(search.FindAndFocusResource(Rock.Gem));
        stage.Run(1.5);
        Assert.Equal(-40, camera.transform.Position.Z, 0.01f);
        stage.Run(3);
        Assert.Equal((false, true, things + 2), (CameraHandler.IsAway, User.GetInput().inputEnabled, Places));
        Assert.Equal(camera.Home, camera.transform.Position);
    }

    [Fact]
    public void Looking_for_an_item_fails_during_a_scene()
    {
        stage.Add(new ResourceFinder { mineResources = { Rock.Gem } }, "Gems");
        var search = stage.Add(
            new Player_FindResources { pickaxe = new EquipmentItem { name = "Pickaxe", tiers = [] } }, "Search");
        bool isOn = true;
        Spotlight.Await(new Act(Rank.Scene) { begin = static () => { }, isOn = () => isOn });
        stage.Run(0.1);
        Assert.False(search.FindAndFocusResource(Rock.Gem));
        isOn = false;
        stage.Run(0.1);
        Assert.True(search.FindAndFocusResource(Rock.Gem));
    }
}
