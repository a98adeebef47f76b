namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>What is made better at a bench.</summary>
public enum BenchType
{
    Pickaxe = 0,
    /// <summary>The vacuum gun.</summary>
    VG = 1,
}
