using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Game.Production.Fields;

public sealed class GreenhousePart : Component
{
    /// <summary>Metres by which this part makes the room inside longer.</summary>
    public float addRoomX = 1.5f;

    /// <summary>The back wall. It disappears when the next part is built.</summary>
    public SceneObject? backWall;

    /// <summary>An open passage that replaces the back wall when the next part is built.</summary>
    public SceneObject? passage;

    /// <summary>Walls and other objects that fade while the hero is inside.</summary>
    public List<Transform> hideGO = [];

    public void UpdateRoom(Room room)
    {
        foreach (var one in hideGO)
            room.AddData(one);
        room.HideInstant();
        room.AddColliderSizeX(addRoomX);
    }

    public void OpenBack()
    {
        passage?.SetActive(true);
        backWall?.SetActive(false);
    }
}
