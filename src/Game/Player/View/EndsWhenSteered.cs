using System;
using Dunefall.Engine.Input;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Player.View;

/// <summary>For a flight of the camera: the hero waits only until the player has let go of him. Whoever steers again or
/// opens a window has seen enough.</summary>
public sealed class EndsWhenSteered : Component
{
    bool hasLetGo;

    public required Action stop;

    protected override void Update()
    {
        var input = User.GetInput();
        if (hasLetGo && (QuietMoment.IsReading || input.JoystickDirection != default))
            stop();
        else if (!hasLetGo && !QuietMoment.IsReading && Touches.Count == 0 && Keys.Arrows == default)
            hasLetGo = input.inputEnabled = true;
    }
}
