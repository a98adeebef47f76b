using System.Numerics;

namespace Dunefall.Game.Quests.Hints;

/// A condition that is reached somewhere.
public interface IConditionPlace
{
    /// Where the hero has to go for it from where he is; null while he has nothing to do there.
    Vector3? FindPlace(Vector3 hero);

    /// He has all that it takes. Before, he only wants to know where it is.
    bool IsPrepared => true;
}
