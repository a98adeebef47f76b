using Dunefall.Game.Core.Timing;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Production.Fields;

/// <summary>A bed of plants. The player can water it as soon as its water pipe has been built.</summary>
public sealed class PlantCellsController : Component
{
    const float SecondsToUpgrade = 0.3f;

    IReadOnlyList<PlantCell>? cells;

    /// <summary>Makes the plants need new water after each harvest. Otherwise, they only need water once.</summary>
    public bool requireWaterToRecycle;

    /// <summary>The price board of the water pipe. If this is null, the bed can be watered from the
    /// beginning.</summary>
    public UpgradePanel? wateringPanel;

    /// <summary>Parent of all plants.</summary>
    public required Transform cornParent;

    public event Action? onRecoveryAll;
    public event Action? onWatering;
    public event Action? onUpgrade;
    public event Action<PlantCell>? onRecoveryCell;

    /// <summary>All plants of the bed, even those in rows that the player hasn't bought yet.</summary>
    public IReadOnlyList<PlantCell> Cells =>
        cells ??= cornParent.sceneObject.GetAllInChildren<PlantCell>(includeInactive: true);

    protected override void OnCreate()
    {
        foreach (var cell in Cells)
        {
            cell.UseWaterForRecycle = requireWaterToRecycle;
            cell.onRecovery += Recover;
            cell.onWatered += () => onWatering?.Invoke();
        }
    }

    public bool CanWatering() => wateringPanel is null || wateringPanel.IsMaxLevel;

    public void PrepareForPlantingCells() => ForEach(static cell => cell.PrepareForPlanting());
    public void PlantingCells() => ForEach(static cell => cell.Planting());
    public void ClearedCells() => ForEach(static cell => cell.ClearedCell());

    public void OnUpgrade() => this.DelayCall(SecondsToUpgrade, () => onUpgrade?.Invoke());

    void Recover(PlantCell cell)
    {
        if (!requireWaterToRecycle)
            cell.Planting();
        onRecoveryCell?.Invoke(cell);
        foreach (var one in Cells)
            if (!one.IsReadyForPlanting())
                return;
        onRecoveryAll?.Invoke();
    }

    void ForEach(Action<PlantCell> call)
    {
        foreach (var cell in Cells)
            if (cell.sceneObject.IsActive)
                call(cell);
    }
}
