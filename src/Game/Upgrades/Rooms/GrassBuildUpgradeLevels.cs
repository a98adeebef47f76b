using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Game.Upgrades.Rooms;

/// <summary>Adds a green patch around a building with each level after the first. The patches are children of this
/// object.</summary>
public sealed class GrassBuildUpgradeLevels : Component
{
    IReadOnlyList<ShowGrassMesh> grass = [];

    protected override void OnStart()
    {
        grass = GetAllInChildren<ShowGrassMesh>();
        var item = GetInParents<Building>()!.UpgradeItem;
        for (int i = 0; i < grass.Count; i++)
            grass[i].SetState(i < item.Level - 1);
        item.onUpgradeAction += OnUpgrade;
    }

    void OnUpgrade(int level)
    {
        if (level >= 2 && level - 2 < grass.Count)
            grass[level - 2].Play();
    }
}
