/*
 * Checks the hero in the village scene: steering, camera, idle animations, riding, cheering, walls
 * and the registry. The constructor enters the village, lets it run and looks up the hero. The
 * tests then steer through Touches.Script or act on the hero's components, let the stage run, and
 * read positions and animation names. Tests about riding first call LendMonowheel and give the
 * hero time to mount.
 */
using Dunefall.Content.Items;
using Dunefall.Content.People;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Upgrades.Benches;
using Xunit;

namespace Dunefall.Village.Tests.Hero;

public sealed class HomeSceneTests : OnStage
{
    readonly SceneObject hero;

    /// <summary>
    /// Xunit creates a new instance for each test case, so each one enters the village afresh and
    /// gets the hero of that scene.
    /// </summary>
    public HomeSceneTests()
    {
        Testing.Village.Enter(folder);
        stage.Run(0.8);
        hero = SceneManager.Active.FindObject("Hero")!;
    }

    [Fact]
    public void The_hero_walks_and_looks_where_he_is_steered_and_the_camera_follows()
    {
        var start = hero.transform.Position;
        Touches.Script.Steer(new Vector2(0, 1));
        stage.Run(0.8);
        var offset = hero.transform.Position - start;
        // At a walking speed of 5 metres per second, 0.8 seconds give 4 metres at most, a little
        // less with a slow start.
        Assert.InRange(offset.Z, 2.5f, 4.2f);
        Assert.InRange(offset.Y, -0.05f, 0.05f);
        Assert.Equal(1, hero.transform.Forward.Z, 0.01f);
        Touches.Script.Steer(Vector2.Zero);
        // The hero reached the sand, where the camera comes closer and needs a moment to return.
        stage.Run(3);
        var camera = CameraHandler.GetInstance().mainCamera.transform.Position;
        // The camera keeps 13 metres behind the hero on the Z axis, so it looks towards positive
        // Z.
        Assert.Equal(hero.transform.Position.Z - 13, camera.Z, 0.1f);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_small_push_of_the_joystick_makes_the_hero_walk_slowly()
    {
        var start = hero.transform.Position;
        Touches.Script.Steer(new Vector2(0, 0.4f));
        stage.Run(1);
        // A full push would take him about 5 metres in this second, so the upper limit shows that
        // the strength of the push counts, not just its direction.
        Assert.InRange(hero.transform.Position.Z - start.Z, 1, 2.5f);
    }

    /// <summary>The hero's floor ends there, which only the sand can show.</summary>
    [Theory]
    [InlineData(0, -1), InlineData(1, 0), InlineData(-1, 0), InlineData(1, -1), InlineData(-1, -1)]
    public void Where_the_hero_stops_outside_the_gate_sand_lies_before_him(float x, float z)
    {
        // Places him outside the gate, from where he walks for 2.5 seconds until the edge of his
        // floor should have stopped him.
        hero.Get<Rigidbody>()!.Position = new Vector3(0, 0, -39);
        var direction = Vector2.Normalize(new Vector2(x, z));
        Touches.Script.Steer(direction);
        stage.Run(2.5);
        // Looks at a point 1.2 metres ahead of where he stopped. For the case (1, -1) the
        // normalised direction is about (0.71, -0.71), so the point lies 0.85 metres away on each
        // axis.
        var place = hero.transform.Position + 1.2f * new Vector3(direction.X, 0, direction.Y);
        Assert.InRange(Ground.Current!.dunes!.HeightAt(place.X, place.Z), 0.2f, 2);
    }

    [Fact]
    public void Scenes_can_move_the_hero_while_the_players_input_is_off()
    {
        User.GetInput().inputEnabled = false;
        var start = hero.transform.Position;
        // Gives the direction straight to the movement engine instead of going through the
        // touches, so switching off the player's input must not stop it.
        hero.Get<MovementEngine>()!.SetInput(Vector3.UnitZ);
        stage.Run(0.5);
        Assert.InRange(hero.transform.Position.Z - start.Z, 1.5f, 3);
    }

    [Fact]
    public void An_idle_hero_waves_or_stretches_and_stops_at_once_when_he_is_steered()
    {
        var animator = hero.GetInChildren<Animator>()!;
        string Now() => animator.Current().Name;
        // Goes through three full rounds of idling, which shows that an idle animation ends by
        // itself and that another one follows.
        for (int i = 0; i < 3; i++)
        {
            stage.RunUntil(() => Now() is "Wave" or "Stretch", 13);
            stage.RunUntil(() => Now() == "Movement", 6);
        }
        stage.RunUntil(() => Now() is "Wave" or "Stretch", 13);
        // Steers in the middle of an idle animation. It must give way within 0.3 seconds instead
        // of playing to its end.
        Touches.Script.Steer(new Vector2(0, -1));
        stage.Run(0.3);
        Assert.Equal("Movement", Now());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void An_idle_rider_stays_in_the_saddle()
    {
        LendMonowheel();
        var animator = hero.GetInChildren<Animator>()!;
        stage.RunUntil(() => animator.Current().Name == "Ride", 5);
        // Checks 1800 frames, about 30 seconds. That is well over the 13 seconds within which a
        // hero on foot starts to wave or stretch.
        for (int i = 0; i < 30 * 60; i++, stage.Frames())
            Assert.Equal("Ride", animator.Current().Name);
    }

    [Theory]
    [InlineData("Wave"), InlineData("Stretch")]
    public void An_idle_hero_gets_on_a_monowheel_at_once_and_not_after_a_wave_or_a_stretch(string idle)
    {
        var animator = hero.GetInChildren<Animator>()!;
        // Starts the idle animation by hand, so that both cases are tested without waiting for the
        // one that the game picks.
        animator.CrossFade(idle, 0.1f);
        stage.Run(0.3);
        Assert.Equal(idle, animator.Current().Name);
        LendMonowheel();
        stage.Run(0.5);
        // After half a second he may still be mounting or may already ride, and both show that the
        // idle animation was cut short.
        Assert.Contains(animator.Current().Name, (string[])["Mount", "Ride"]);
    }

    [Fact]
    public void A_rider_gets_off_his_wheel_to_cheer_and_then_rides_on()
    {
        LendMonowheel();
        var riding = hero.Get<Player_Monowheel>()!;
        stage.Run(2);
        hero.GetInChildren<PlayerCheer>()!.Cheer();
        stage.Run(0.9);
        // 0.9 seconds into the cheer he is off the wheel and it stands parked. Once the animation
        // is Ride again, both flags must have changed back.
        Assert.Equal((false, true), (riding.IsRiding, riding.IsParked));
        stage.RunUntil(() => hero.GetInChildren<Animator>()!.Current().Name == "Ride", 5);
        Assert.Equal((true, false), (riding.IsRiding, riding.IsParked));
    }

    [Theory]
    [InlineData(false, false), InlineData(true, false), InlineData(true, true)]
    public void The_monowheel_of_a_cheering_hero_neither_hides_him_nor_stands_in_the_wall_behind_him(bool hasWall,
        bool isInFieldOfSand)
    {
        LendMonowheel();
        // Lays dug ground of 8 by 8 metres around the hero. The expected place of the wheel is the
        // same as with the wall alone, so such ground must not count as blocked for it.
        if (isInFieldOfSand)
            stage.Add(new SceneObject("Dug Ground", at: hero.transform.Position)
            {
                new NavigationObstacle { areaAt = static _ => GroundKinds.Dug, size = new Vector3(8, 3, 8) }
            });
        // The wall's middle is 1.4 metres away and the wall is 1 metre thick, so its near face is
        // 0.9 metres behind the cheering hero. A wheel 1.2 metres behind him would stand in it.
        if (hasWall)
            stage.Add(new SceneObject("Wall", at: hero.transform.Position + new Vector3(0, 0, 1.4f))
            {
                new NavigationObstacle { size = new Vector3(4, 2, 1) }
            });
        stage.Run(2);
        hero.GetInChildren<PlayerCheer>()!.Cheer();
        stage.Run(0.9);
        // Converts the wheel's place into the hero's own axes, where negative Z is behind him and
        // X is to his side, whichever way he has turned.
        var wheel = hero.transform.InversePoint(
            SceneManager.Active.FindObject("Waiting Monowheel(Clone)")!.transform.Position);
        Assert.Equal(hasWall ? 0 : -1.2f, wheel.Z, tolerance: 0.1f);
        // With a wall the wheel goes 1.2 metres to one side. The absolute value accepts either
        // side.
        Assert.Equal(hasWall ? 1.2f : 0, MathF.Abs(wheel.X), tolerance: 0.1f);
    }

    [Fact]
    public void A_rider_shows_his_joy_about_a_find_in_the_saddle()
    {
        LendMonowheel();
        var animator = hero.GetInChildren<Animator>()!;
        stage.RunUntil(() => animator.Current().Name == "Ride", 5);
        bool isOver = false;
        hero.GetInChildren<CharacterPickupAnimation>()!.PlayAnimation(null, () => isOver = true);
        stage.RunUntil(() => animator.CurrentClip(layer: 1) == "cheer", 1);
        // The condition also serves as a check: each time it is evaluated, the main animation must
        // still be Ride while the joy plays on layer 1.
        stage.RunUntil(() =>
        {
            Assert.Equal("Ride", animator.Current().Name);
            return isOver;
        }, 3);
    }

    [Fact]
    public void The_hero_shows_his_face_when_he_waves_or_shows_his_joy_about_a_find()
    {
        var animator = hero.GetInChildren<Animator>()!;
        // Turns him away from the camera first, so that his face is hidden and the later turn can
        // be noticed.
        Touches.Script.Steer(new Vector2(0, 1));
        stage.Run(0.3);
        Touches.Script.Steer(default);
        // For about 40 seconds he must not wave, since nobody would see his face.
        for (int i = 0; i < 40 * 60; i++, stage.Frames())
            Assert.NotEqual("Wave", animator.Current().Name);
        hero.GetInChildren<CharacterPickupAnimation>()!.PlayAnimation(null, null);
        stage.RunUntil(() => animator.Current().Name == HeroAnimations.Joy);
        stage.Run(0.5);
        // The camera stands on the negative Z side, so a forward direction of -1 faces it.
        Assert.Equal(-1, hero.transform.Forward.Z, tolerance: 0.1f);
    }

    [Fact]
    public void The_registry_of_the_village_holds_the_hero_the_cameras_and_the_screens()
    {
        // Assert.Same compares references, so the registry must hold the very objects of the
        // running scene, not equal copies.
        Assert.Same(hero, DiNodeExternal.Get<SceneObject>("player-go"));
        Assert.Same(Camera.Main, DiNodeExternal.Get<Camera>("main-camera"));
        Assert.Same(CameraHandler.GetInstance().mainCameraFollower, DiNodeExternal.Get<TransformFollower>());
        Assert.Same(UIManager.instance, DiNodeExternal.Get<UIManager>());
        Assert.NotNull(DiNodeExternal.Get<InventoryRoot>());
        Assert.NotNull(DiNodeExternal.Get<UIResourceListSorting>());
    }

    [Fact]
    public void A_key_that_is_still_held_moves_the_hero_as_soon_as_input_is_on_again()
    {
        User.GetInput().inputEnabled = false;
        // The direction is set while input is off and isn't sent again after it is switched on.
        // The hero must therefore pick up a state that is still held, not wait for a new event.
        Touches.Script.Steer(new Vector2(0, 1));
        stage.Run(0.5);
        var start = hero.transform.Position;
        User.GetInput().inputEnabled = true;
        stage.Run(0.5);
        Assert.InRange(hero.transform.Position.Z - start.Z, 1, 3);
    }

    [Fact]
    public void The_tutorial_arrow_hangs_over_its_target_and_can_be_removed()
    {
        ArrowStaticService.ShowTutorArrow(hero.transform, 2.5f);
        stage.Frames();
        // The hero stands on the ground at height 0, so the arrow's height equals the 2.5 metres
        // passed in.
        Assert.Equal(2.5f, SceneManager.Active.FindObject("tutorial_arrow_3D(Clone)")!.transform.Position.Y, 0.1f);
        ArrowStaticService.DisableArrow();
        Assert.False(ArrowStaticService.IsRunning);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_hero_slides_along_walls_and_cannot_pass_them()
    {
        Touches.Script.Steer(Vector2.Normalize(new Vector2(-1, -0.7f)));
        // Without walls, six seconds at walking speed would take him about 25 metres along X and
        // 17 along Z. He has to end in the corner instead.
        stage.Run(6);
        var place = hero.transform.Position;
        Assert.InRange(place.X, -16, -14);
        Assert.InRange(place.Z, -30, -28);
        Assert.Empty(stage.Problems);
    }

    /// <summary>The test uses the path search, which villagers follow and which would find any gap.</summary>
    [Fact]
    public void No_path_leads_out_of_the_village_through_its_walls()
    {
        foreach (var (x, z) in new[]
        {
            (28, 16), (-28, 16), (20, 20), (-20, 20), (42, 0), (-42, 0), (28, -15), (-28, -15), (20, -20), (-20, -20)
        })
        {
            var path = new NavigationPath();
            NavigationWorld.FindPath(hero.transform.Position, new Vector3(x, 0, z), path);
            // Looks at where the path ends: its last corner must stay more than a metre short of
            // the goal. The message names the goal at which a gap was found.
            Assert.True(Vector3.Distance(path.Corners[^1], new Vector3(x, 0, z)) > 1, $"{x}, {z} can be reached");
        }
    }

    /// <summary>
    /// Equips the lent monowheel through the hero's collection and passes his node along. Mounting
    /// takes time, so callers let the stage run before they expect him to ride.
    /// </summary>
    void LendMonowheel() => new EquipmentItemSerialized(Lent.Monowheel)
        .AddSlot(hero.Get<CharacterInventory>()!.Collection, hero.Get<IDiNode>());
}
