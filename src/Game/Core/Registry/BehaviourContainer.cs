namespace Dunefall.Game.Core.Registry;

/// <summary>A behaviour, whether it is enabled at first, and whether its container updates it.</summary>
public sealed record BehaviourData(Behaviour Behaviour, bool Enabled = true, bool Update = true);

/// <summary>Gives an object its behaviours, and updates those that are enabled.</summary>
[ExecutionOrder(Turn.Behaviours)]
public sealed class BehaviourContainer : Component
{
    public List<BehaviourData> behaviours = [];

    /// <summary>Registers the behaviours, so that the object's other components can find them.</summary>
    public bool addToNode = true;

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>();
        if (addToNode)
        {
            if (node is not IDiNodeExtender registry)
                throw new InvalidOperationException("Behaviours need a DiNode on their object or above it");
            foreach (var entry in behaviours)
                registry.AddDependency(entry.Behaviour, "");
        }
        foreach (var entry in behaviours)
        {
            entry.Behaviour.Awake(node!);
            entry.Behaviour.enabled = entry.Enabled;
        }
    }

    protected override void Update()
    {
        for (int i = 0; i < behaviours.Count; i++)
            if (behaviours[i].Update)
                behaviours[i].Behaviour.Run();
    }

    /// <summary>Returns the behaviour of exactly this class, or null if there is none.</summary>
    public T? GetBehaviour<T>() where T : Behaviour
    {
        foreach (var entry in behaviours)
            if (entry.Behaviour.GetType() == typeof(T))
                return (T)entry.Behaviour;
        return null;
    }
}
