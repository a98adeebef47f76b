namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>The hero's tool that a workbench makes and improves.</summary>
public enum BenchType
{
    Pickaxe = 0,
    /// <summary>The vacuum, short for "vacuum gun".</summary>
    VG = 1,
}
