using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Player;

namespace Dunefall.Testing;

/// <summary>A simulated player who acts at random: he runs around, presses buttons, changes the size of the window and
/// pauses the game.</summary>
sealed class Restless(Stage stage)
{
    readonly Random random = new(1);

    public void Play(int moves)
    {
        for (int i = 0; i < moves; i++)
        {
            Move();
            stage.Frames(random.Next(2, 90));
        }
        Touches.Script.Steer(Vector2.Zero);
        Screen.Resize(1280, 720);
    }

    /// <summary>Returns true if the player can close all windows and walk. On the map there is no hero, so closing the
    /// windows is enough.</summary>
    public bool IsFree()
    {
        for (int i = 0; i < 12; i++)
        {
            Touches.Script.PressKey(MenuKey.Back);
            stage.Run(1);
            if (SceneManager.Active.Find<PlayerRoot>() is not { } hero)
                return true;
            foreach (var way in (Vector2[])[Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY])
            {
                var place = hero.transform.Position;
                Touches.Script.Steer(way);
                stage.Run(0.7);
                Touches.Script.Steer(Vector2.Zero);
                if (Vector3.Distance(place, hero.transform.Position) > 0.5f)
                    return true;
            }
        }
        return false;
    }

    void Move()
    {
        switch (random.Next(12))
        {
            case < 5:
                Touches.Script.Steer(new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1));
                break;
            case < 8:
                PressSomething();
                break;
            case 8:
                Touches.Script.Tap(new Vector2(random.Next(Screen.Width), random.Next(Screen.Height)));
                break;
            case 9:
                Touches.Script.PressKey((MenuKey)random.Next((int)MenuKey.Picture));
                break;
            case 10:
                Application.SetPaused(true);
                stage.Frames(3);
                Application.SetPaused(false);
                break;
            default:
                Screen.Resize(random.Next(400, 1800), random.Next(400, 1400));
                break;
        }
    }

    void PressSomething()
    {
        var buttons = SceneManager.FindAll<Button>()
            .FindAll(static button => button.interactable && button.GetInParents<Canvas>() is { isInWorld: false });
        if (buttons.Count > 0)
            Thumb.TapOnScreen(buttons[random.Next(buttons.Count)].transform);
    }
}
