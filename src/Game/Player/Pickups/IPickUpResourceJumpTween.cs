using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.Pickups;

/// <summary>A pickup that can be thrown to the ground.</summary>
public interface IPickUpResourceJumpTween : IPickUpResource
{
    void JumpTweenToGround(Vector3 targetPosition, ResourceJumpSettings settings);
}
