namespace Dunefall.Game.Upgrades.Buildings;

/// What is made better at a bench.
public enum BenchType
{
    Pickaxe = 0,
    /// The vacuum gun.
    VG = 1,
}
