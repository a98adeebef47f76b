namespace Dunefall.Game.Places.Spawns;

/// <summary>A gap in a wall that can be closed in different ways. All kinds of doors already stand there, and only the
/// chosen one is switched on.</summary>
public sealed class DoorSpawn : Component
{
    public required (DoorType DoorType, SceneObject View)[] doorData;

    public void SetType(DoorType type)
    {
        foreach (var (kind, view) in doorData)
            view.SetActive(type != DoorType.None && kind == type);
    }
}
