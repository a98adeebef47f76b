/*
 * Plays the opening, in which the hero comes through the gate into the village, and what follows
 * it: the walking lesson, a restart and the first look at the goal. Launch.Begin on a new folder
 * starts the opening, while tests that need the hero in the village use Village.Enter. A restart
 * is ProcessState.Reset and then Launch.Begin on the same folder, so that the game has to go on
 * from what was saved. The static properties look things up anew at each use and thus stay right
 * after a restart.
 */
using System.IO;
using System.Linq;
using Dunefall.Content;
using Dunefall.Content.Loading;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Tutorials;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Intro;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Xunit;

namespace Dunefall.Story.Tests;

public sealed class OpeningTests : OnStage
{
    /// <summary>
    /// The opening leaves the hero here, 4.5 m north of the gate.
    /// </summary>
    static readonly Vector3 inside = new(0, 0, -25.5f);
    static readonly Vector3 gate = new(0, 0, -30);

    /// <summary>
    /// Only the hero's position is read, so the player object is made without a stage.
    /// </summary>
    static Vector3 Hero => new Player(null!).Hero.transform.Position;
    static bool IsPlaying => SceneManager.Active.Find<PlayerCutscene>()!.IsPlaying;
    static bool IsSeen<T>() where T : UIElement => UIManager.GetModule<T>()!.sceneObject.IsActive;
    static SceneObject Story => DiNodeExternal.Get<ValidatorsSequence>()!.sceneObject;

    /// <summary>Returns whether the leaves of the gate are turned away from its line.</summary>
    static bool IsGateOpen => MathF.Abs(
        MathF.Sin(SceneManager.Active.Find<StartGates>()!.leftGate.transform.EulerAngles.Y * MathF.PI / 180)) > 0.9f;

    [Fact]
    public void The_opening_plays_and_a_new_player_has_his_first_reward_within_20_seconds()
    {
        Launch.Begin(folder);
        stage.Run(3);
        // Steering must have no effect during the opening: the hero's X is still expected to be 0
        // afterwards.
        Touches.Script.Steer(new Vector2(1, 0));
        stage.Run(1);
        Touches.Script.Steer(Vector2.Zero);
        Assert.Equal((true, false, false, false, false),
            (IsPlaying, IsGateOpen, Story.IsActive, IsSeen<UIGame>(), IsSeen<InfinityTutor>()));
        Assert.InRange(Hero.Z, -36, gate.Z);
        Assert.Equal(0, Hero.X, 0.1f);

        stage.RunUntil(static () => !IsPlaying, seconds: 8);
        stage.Frames(2);
        Assert.Equal((true, true, true, true), (IsGateOpen, Story.IsActive, IsSeen<UIGame>(), IsSeen<InfinityTutor>()));
        Assert.Equal(0, Vector3.Distance(inside, Hero), 0.1f);

        stage.Run(1);
        Assert.Equal("Dig out the old chest", UIManager.GetModule<UIQuestInfo>()!.InfoText.text);
        Touches.Script.Steer(new Vector2(0, 1));
        stage.Run(3);
        Assert.False(IsSeen<InfinityTutor>());
        Touches.Script.Steer(Vector2.Zero);
        // The 20 seconds count from the loading of the scene, so only the rest may be spent
        // waiting: after 13 s, 7 s remain.
        stage.RunUntil(static () => User.GetData().GetMoneys() > 5, seconds: 20 - GameTime.timeSinceSceneLoad);
        Assert.Empty(stage.Problems);
    }

    /// <summary>The hero comes into the picture from below.</summary>
    [Theory]
    [InlineData(1280, 720), InlineData(540, 960)]
    public void The_opening_shows_the_hero_from_head_to_foot_once_he_has_come_into_the_picture(int width, int height)
    {
        Launch.Begin(folder);
        Screen.Resize(width, height);
        stage.Run(0.5);
        float bar = DiNodeExternal.Get<CutsceneFrameTransition>()!.CoveredShare;
        stage.RunUntil(IsWhole, seconds: 8);
        // Once he has been whole for the first time, he has to be so at each look until the
        // opening ends.
        for (; IsPlaying; stage.Run(0.1))
            Assert.True(IsWhole(), $"He is cut off at {Hero}.");
        Screen.Resize(1280, 720);

        // His feet have to be above the lower bar and a point 1.95 m higher below the upper one:
        // with a covered share of 0.1, between 0.1 and 0.9 of the picture's height.
        bool IsWhole() => HeightOf(0) > bar && HeightOf(1.95f) < 1 - bar;
        static float HeightOf(float metres) => Camera.Main!.WorldToViewport(Hero + new Vector3(0, metres, 0)).Y;
    }

    [Fact]
    public void The_walking_lesson_shows_the_input_device_that_was_used_last()
    {
        Village.Enter(folder);
        stage.Run(0.5);
        stage.RunUntil(IsSeen<InfinityTutor>);
        Assert.Equal(("Hand", "Drag to walk"), Lesson());
        Touches.Script.PressKey(MenuKey.Confirm);
        stage.Frames(3);
        Assert.Equal(("Arrow Keys", "Hold to walk"), Lesson());
        Touches.Script.isGamepad = true;
        stage.Frames(3);
        Assert.Equal(("Knob", "Hold to walk"), Lesson());
        // The test leaves isGamepad set, so the tap alone has to bring back the hand.
        Touches.Script.Tap(new Vector2(5, 5));
        stage.Frames(3);
        Assert.Equal(("Hand", "Drag to walk"), Lesson());

        static (string, string) Lesson() => (Shown<InfinityTutor>().name, Shown<TextTutor>().Get<Label>()!.text);

        static SceneObject Shown<T>() where T : UIElement
        {
            var picture = UIManager.GetModule<T>()!.Get<DevicePicture>()!;
            var all = new[] { picture.finger, picture.keys, picture.gamepad };
            // Two devices may share one object, which Distinct counts once. Single then fails if
            // none or more than one is active.
            return Assert.Single(all.Distinct(), static one => one.IsActive);
        }
    }

    /// <summary>The moments are before and after the first save, on the way, at the kick, behind the gate, and while
    /// the camera returns.</summary>
    [Theory]
    [InlineData(0.1), InlineData(0.6), InlineData(3), InlineData(5.2), InlineData(7), InlineData(8.6)]
    public void Closing_the_game_during_the_opening_puts_the_hero_into_the_village_after_the_restart(double seconds)
    {
        foreach (bool isKilled in new[] { false, true })
        {
            // Each way of ending has its own folder, so the second round doesn't find the save of
            // the first.
            string home = Path.Combine(folder, isKilled ? "killed" : "closed");
            Launch.Begin(home);
            stage.Run(seconds);
            // A killed game never gets to Application.End, so only what was saved before that
            // moment is left.
            if (!isKilled)
                Application.End();
            // Drops what is held in memory, as the end of a process would, before the same folder
            // is opened again.
            ProcessState.Reset();
            Launch.Begin(home);
            stage.Run(0.5);
            stage.RunUntil(static () => !IsPlaying
                && User.GetInput() is { Enabled: true, inputEnabled: true }, seconds: 10);
            stage.Run(1);
            Assert.True(IsGateOpen);
            Assert.InRange(Vector3.Distance(inside, Hero), 0, 0.1f);
            var player = new Player(stage);
            player.WalkTo(inside with { X = 4 });
            Assert.Empty(stage.Problems);
            ProcessState.Reset();
        }
    }

    [Theory]
    [InlineData(0, -1), InlineData(1, -0.3f), InlineData(-1, 0.3f)]
    public void The_hero_cannot_walk_away_into_the_desert_outside_the_gate(float x, float z)
    {
        Village.Enter(folder);
        stage.Run(0.5);
        new Player(stage).WalkTo(gate with { Z = -33 });
        Touches.Script.Steer(Vector2.Normalize(new Vector2(x, z)));
        stage.Run(8);
        // Eight seconds of steering may take him at most 2.5 m to either side and no further than
        // Z = -44.
        Assert.InRange(Hero.X, -2.5f, 2.5f);
        Assert.InRange(Hero.Z, -44, gate.Z + 2);
        Assert.Equal(0, Hero.Y, 0.1f);
    }

    [Fact]
    public void Leaving_the_village_during_the_opening_gives_the_player_control_again()
    {
        Launch.Begin(folder);
        stage.Run(2);
        // Makes sure that the opening has locked the input, as the last assertion would prove
        // nothing otherwise.
        Assert.False(User.GetInput().Enabled);
        SceneManager.Load(LoadingScene.Name);
        stage.Frames(2);
        Assert.True(User.GetInput().Enabled);
    }

    /// <summary>The goal is a chest in the yard.</summary>
    [Theory]
    [InlineData(-25.5f, true), InlineData(0, false)]
    public void The_camera_shows_a_returning_player_his_goal_after_the_heros_first_steps_unless_he_sees_it(float z,
        bool isGoalSeen)
    {
        Village.Enter(folder);
        stage.Run(1);
        Touches.Script.Steer(new Vector2(0, 1));
        stage.Run(0.2);
        Assert.False(CameraStaticService.IsRunning);
        // Places him directly instead of letting him walk: from -25.5 he sees the chest after the
        // restart, from 0 he doesn't.
        new Player(stage).Hero.Get<Rigidbody>()!.Position = new Vector3(0, 0, z);
        stage.Run(0.2);
        Application.End();
        ProcessState.Reset();

        Launch.Begin(folder);
        stage.Run(3);
        Assert.Equal((false, false), (IsPlaying, CameraStaticService.IsRunning));
        Touches.Script.Steer(new Vector2(-1, 0));
        stage.Run(1);
        Assert.False(CameraStaticService.IsRunning);
        Touches.Script.Steer(Vector2.Zero);
        bool isShown = false;
        // The 80 looks cover 8 s, and one with the camera running is enough, as the result is
        // kept.
        for (int i = 0; i < 80; i++, stage.Run(0.1))
            isShown |= CameraStaticService.IsRunning;
        Assert.Equal(!isGoalSeen, isShown);
        Assert.Empty(stage.Problems);
    }
}
