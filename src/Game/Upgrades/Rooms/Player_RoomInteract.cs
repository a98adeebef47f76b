using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Rooms;

/// <summary>Tells rooms that the hero is inside. It sits on a trigger on him.</summary>
public sealed class Player_RoomInteract : Component
{
    protected override void OnTriggerStay(Collider other)
    {
        if (other.sceneObject.tag == "Room")
            other.Get<Room>()?.UpdateStay();
    }
}
