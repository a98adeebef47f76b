using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Sounds;

/// Lets the player hear a click on the button beside it.
public sealed class ClickSound : Component
{
    protected override void OnCreate() => Get<Button>()!.onClick += static () => UISounds.Instance?.PlayClickSound2();
}
