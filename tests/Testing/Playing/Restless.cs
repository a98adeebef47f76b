using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Testing;

/// <summary>A simulated player who acts at random: he runs around, presses whatever he sees, changes the size of the
/// window and pauses the game. With the same seed he does the same again.</summary>
sealed class Restless(Stage stage, int seed)
{
    readonly Random random = new(seed);

    /// <summary>The moves of the last play, such as "0.4 s key Pause".</summary>
    readonly List<string> done = [];

    public void Play(int moves)
    {
        done.Clear();
        double start = stage.Clock.Seconds;
        for (int i = 0; i < moves; i++)
        {
            done.Add($"{stage.Clock.Seconds - start:0.0} s {Move()}");
            stage.Frames(random.Next(2, 30));
        }
        Touches.Script.Steer(Vector2.Zero);
        Screen.Resize(1280, 720);
    }

    /// <summary>Lets the test fail if the game doesn't go on, and tells what the player has done since a step of the
    /// story was finished or paid for.</summary>
    public void ExpectGameToGoOn(ConditionValidator step)
    {
        if (new Checkup(stage).FindFault(step) is { } fault)
            Assert.Fail($"{step.sceneObject.name}: {fault} after these moves: {string.Join(", ", done)}");
    }

    string Move()
    {
        switch (random.Next(12))
        {
            case < 4:
                var direction = new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1);
                Touches.Script.Steer(direction);
                return $"steer {direction:0.0}";
            case < 8:
                return PressSomething();
            case 8:
                var pixel = new Vector2(random.Next(Screen.Width), random.Next(Screen.Height));
                Touches.Script.Tap(pixel);
                return $"tap {pixel}";
            case 9:
                var key = (MenuKey)random.Next((int)MenuKey.Picture);
                Touches.Script.PressKey(key);
                return $"key {key}";
            case 10:
                Application.SetPaused(true);
                stage.Frames(3);
                Application.SetPaused(false);
                return "minimise";
            default:
                Screen.Resize(random.Next(400, 1800), random.Next(400, 1400));
                return $"resize {Screen.Width}x{Screen.Height}";
        }
    }

    string PressSomething()
    {
        Button[] buttons = [.. SceneManager.FindAll<Button>()];
        random.Shuffle(buttons);
        if (Array.Find(buttons, static one => one.interactable && IsSeen(one)) is not { } button)
            return "wait";
        Touches.Script.Tap(PixelOf(button));
        return $"tap {button.sceneObject.Path}";
    }

    static bool IsSeen(Button one) => Ui.Find(PixelOf(one))?.GetInParents<Button>() == one;
    static Vector2 PixelOf(Button one) => Ui.PixelOf((RectTransform)one.transform);
}
