namespace Dunefall.Game.Player.View;

/// <summary>Marks a pickup that is so special that the hero stops and holds it up.</summary>
public sealed class PickUpTarget : Component
{
    /// <summary>Event that the hero gets for everything he collects. It is valid only if the collected thing is
    /// marked.</summary>
    public struct OnPickUpAction
    {
        PickUpTarget? target;

        public readonly bool IsValid() => target != null;

        public void SetTarget(SceneObject collected) => target = collected.GetInChildren<PickUpTarget>();
    }
}
