using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Places.Spawns;

/// <summary>A gap that may be closed in one way or another. All of them stand there, switched off.</summary>
public sealed class DoorSpawn : Component
{
    public required (DoorType DoorType, SceneObject View)[] doorData;

    public void SetType(DoorType type)
    {
        foreach (var (kind, view) in doorData)
            view.SetActive(type != DoorType.None && kind == type);
    }
}
