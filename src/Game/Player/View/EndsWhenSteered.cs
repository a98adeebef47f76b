using Dunefall.Engine.Input;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Player.View;

/// <summary>Ends a camera flight when the player steers the hero again or opens a window. The hero can be steered as
/// soon as the player has let go of what he pressed when the flight began.</summary>
public sealed class EndsWhenSteered : Component
{
    bool hasLetGo;

    public required Action stop;

    protected override void Update()
    {
        var input = User.GetInput();
        if (hasLetGo && (Spotlight.IsCovered || input.JoystickDirection != default))
            stop();
        else if (!hasLetGo && !Spotlight.IsCovered && Touches.Count == 0 && Keys.Arrows == default)
            hasLetGo = input.inputEnabled = true;
    }
}
