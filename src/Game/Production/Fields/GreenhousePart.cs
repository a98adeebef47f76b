using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Game.Production.Fields;

public sealed class GreenhousePart : Component
{
    /// <summary>How much larger the room inside gets.</summary>
    public float addRoomX = 1.5f;

    /// <summary>The back wall, and what takes its place when there is a next part.</summary>
    public SceneObject? backWall;
    public SceneObject? passage;

    /// <summary>What fades while somebody is inside.</summary>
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
