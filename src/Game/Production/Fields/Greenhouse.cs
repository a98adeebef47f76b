using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Game.Production.Fields;

/// <summary>A greenhouse over a bed. It gets one part longer with each row of plants.</summary>
public sealed class Greenhouse : Component
{
    List<GreenhousePart> parts = [];
    int currentLevel;

    public required Room room;

    /// <summary>Metres from one part to the next.</summary>
    public float offsetZ = 1.4f;

    public void Upgrade()
    {
        if (parts.Count == 0)
            parts = GetAllInChildren<GreenhousePart>(includeInactive: true);
        if (currentLevel >= parts.Count)
            return;
        var part = parts[currentLevel];
        part.transform.LocalPosition = new Vector3(0, 0, offsetZ * currentLevel);
        part.sceneObject.SetActive(true);
        part.UpdateRoom(room);
        if (currentLevel > 0)
            parts[currentLevel - 1].OpenBack();
        currentLevel++;
    }
}
