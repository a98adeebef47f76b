using System.Numerics;

namespace Dunefall.Game.Inventory.Items;

/// <summary>A piece of an item that is only seen: on its way to a building, for example.</summary>
public interface IResourceView
{
    /// <summary>In an arc of that height, then it calls back.</summary>
    void MoveToCurved(Vector3 position, Quaternion rotation, bool lookAtRotation, float time, float height,
        System.Action? onComplete);

    void Destroy();
}
