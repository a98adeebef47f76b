namespace Dunefall.Game.Player.View;

/// <summary>A board that hangs in front of the hero while he is near its place, such as a price board. Signs don't
/// appear there meanwhile.</summary>
public interface IBoardBeforeHero
{
    bool IsNear { get; }
}
