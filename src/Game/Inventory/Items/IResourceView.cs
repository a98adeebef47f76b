namespace Dunefall.Game.Inventory.Items;

/// <summary>A piece of an item that is only for show, for example while it flies to a building.</summary>
public interface IResourceView
{
    /// <summary>Moves to the position in an arc. <paramref name="time"/> is in seconds and <paramref name="height"/> in
    /// metres.</summary>
    void MoveToCurved(Vector3 position, Quaternion rotation, bool lookAtRotation, float time, float height,
        System.Action? onComplete);

    void Destroy();
}
