using Dunefall.Engine.Physics;

namespace Dunefall.Game.Upgrades.Rooms;

/// <summary>Tells a room that the hero is inside. Belongs on a trigger that moves with the hero.</summary>
public sealed class Player_RoomInteract : Component
{
    protected override void OnTriggerStay(Collider other)
    {
        if (other.sceneObject.tag == "Room")
            other.Get<Room>()?.UpdateStay();
    }
}
