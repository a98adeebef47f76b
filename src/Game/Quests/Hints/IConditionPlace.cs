using System.Numerics;

namespace Dunefall.Game.Quests.Hints;

/// <summary>A condition that is reached somewhere.</summary>
public interface IConditionPlace
{
    /// <summary>Where the hero has to go for it from where he is; null while he has nothing to do there.</summary>
    Vector3? FindPlace(Vector3 hero);

    /// <summary>He has all that it takes. Before, he only wants to know where it is.</summary>
    bool IsPrepared => true;
}
