using Dunefall.Engine.Physics;

namespace Dunefall.Game.Spare.Core.Contacts;

/// <summary>Raises events when a collider enters the trigger beside this component, stays in it or leaves it.</summary>
public sealed class TriggerZoneHandler : FilteredHandler
{
    public event Action<Collider>? onZoneEnter;
    public event Action<Collider>? onZoneStay;
    public event Action<Collider>? onZoneExit;

    protected override void OnTriggerEnter(Collider other) => Tell(onZoneEnter, other);
    protected override void OnTriggerStay(Collider other) => Tell(onZoneStay, other);
    protected override void OnTriggerExit(Collider other) => Tell(onZoneExit, other);

    void Tell(Action<Collider>? listeners, Collider other)
    {
        if (IsWanted(other.sceneObject))
            listeners?.Invoke(other);
    }
}
