using System.IO;
using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class UserLayerTests : OnStage
{
    [Theory]
    [InlineData("Run", "running: run")]
    [InlineData("Run Run", "running: run")]
    [InlineData("Pause Resume", "running: pause resume")]
    [InlineData("Run Pause Run", "running: run pause run")]
    [InlineData("Resume Win Fail Revive", "lobby:")]
    [InlineData("Run Fail Win Revive", "running: run fail revive")]
    [InlineData("Run Win Pause Pause", "paused: run win pause")]
    [InlineData("Run Pause Lobby Resume", "lobby: run pause")]
    public void A_session_ignores_changes_that_make_no_sense_in_its_state(string steps, string outcome)
    {
        var session = User.GetSession();
        string heard = "";
        session.onGameRunned += () => heard += " run";
        session.onGameFinished += () => heard += " win";
        session.onGameFailed += () => heard += " fail";
        session.onRevive += () => heard += " revive";
        session.onGamePaused += () => heard += " pause";
        session.onGameResume += () => heard += " resume";
        var known = new Dictionary<string, System.Action>
        {
            ["Run"] = session.RunGame, ["Win"] = session.Win, ["Fail"] = session.Fail, ["Revive"] = session.Revive,
            ["Pause"] = session.PauseGame, ["Resume"] = session.ResumeGame, ["Lobby"] = session.ReturnToLobby,
        };
        foreach (string step in steps.Split(' '))
            known[step]();
        Assert.Equal(outcome, $"{session.sessionState}:{heard}");
    }

    [Fact]
    public void The_user_layer_outlives_scenes_and_is_created_again_if_it_is_destroyed()
    {
        User.Initialization();
        var session = User.GetSession();
        var input = User.GetInput();
        SceneManager.Register(new SceneBlueprint("Next", () => []));
        SceneManager.Load("Next");
        stage.Frames(2);
        Assert.Same(session, User.GetSession());
        Assert.Equal(1, UserSession.sessionsLogsCount);

        session.sceneObject.Destroy();
        stage.Frames();
        Assert.NotSame(input, User.GetInput());
        Assert.Equal(2, UserSession.sessionsLogsCount);
    }

    [Fact]
    public void The_game_saves_itself_during_play_and_when_it_is_paused_or_closed()
    {
        int saves = 0;
        User.GetData().onDataSaved += () => saves++;
        stage.Run(seconds: 150);
        Assert.Equal(0, saves);
        User.GetSession().RunGame();
        stage.Frames(2);
        Assert.Equal(1, saves);
        GameTime.timeScale = 0;
        stage.Run(seconds: 101);
        Assert.Equal(2, saves);
        Application.SetPaused(true);
        Application.SetPaused(false);
        Application.End();
        Assert.Equal(4, saves);
    }

    [Fact]
    public void A_failed_save_is_not_reported_as_done_and_does_not_stop_later_ones()
    {
        int saves = 0;
        User.GetData().onDataSaved += () => throw new IOException($"disk full {++saves}");
        int before = stage.Told.Count;
        User.GetSession().RunGame();
        stage.Run(seconds: 205);
        Assert.Equal(2, saves);
        Assert.All(stage.Told.Skip(before), static text => Assert.Contains("disk full", text));
    }
}
