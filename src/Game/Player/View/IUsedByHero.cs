using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Player.View;

/// <summary>A thing at which the hero works, such as a rock that he breaks or a pile that he fills. No price board
/// opens over the thing while he is there.</summary>
public interface IUsedByHero : IReach
{
    Transform transform { get; }

    /// <summary>Whether the hero has something to do here at the moment.</summary>
    bool IsUseful { get; }

    /// <summary>Whether the hero trades with somebody here. No locked price opens meanwhile.</summary>
    bool IsTrade => false;
}
