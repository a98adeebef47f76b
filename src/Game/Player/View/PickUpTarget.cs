using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.View;

/// <summary>Marks a pickup so special that the hero stops and holds it up.</summary>
public sealed class PickUpTarget : Component
{
    /// <summary>Sent to the hero for everything he collects; only valid for a marked thing.</summary>
    public struct OnPickUpAction
    {
        PickUpTarget? target;

        public readonly bool IsValid() => target != null;

        public void SetTarget(SceneObject collected) => target = collected.GetInChildren<PickUpTarget>();
    }
}
