namespace Dunefall.Game.Player.Pickups;

/// <summary>A component on a pickup that lies on a pile, such as the goods of a shop or the load on somebody's
/// back.</summary>
public interface IPiled
{
    /// <summary>True if the hero can pick up the object and hasn't begun to.</summary>
    bool IsCollectable { get; }
}
