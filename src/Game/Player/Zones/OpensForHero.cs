using Dunefall.Engine.Physics;

namespace Dunefall.Game.Player.Zones;

/// <summary>Opens a quarter when the hero walks into it, for example because he has cleared the way with a lent tool
/// before the story asks for it.</summary>
public sealed class OpensForHero : Component
{
    public required ZoneGameplay zone;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!zone.IsOpen && !other.isTrigger && other.sceneObject.tag == "Player")
            zone.Open();
    }
}
