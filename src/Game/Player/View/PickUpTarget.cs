using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.View;

/// Marks a pickup so special that the hero stops and holds it up.
public sealed class PickUpTarget : Component
{
    /// Sent to the hero for everything he collects; only valid for a marked thing.
    public struct OnPickUpAction
    {
        PickUpTarget? target;

        public readonly bool IsValid() => target != null;

        public void SetTarget(SceneObject collected) => target = collected.GetInChildren<PickUpTarget>();
    }
}
