namespace Dunefall.Game.Places;

/// <summary>The kinds of spots. They are also the jobs that a villager can have.</summary>
public enum SmartObjectTag
{
    Default = 0,
    Kitchen = 1,
    WaterPump = 2,
    Idle = 4,
    WorkbenchPickaxe = 8,
    WorkbenchVaccumTool = 16,
    StreetIdle = 32,
    BreakableCage = 64,
    PutOutFire = 128,
    FarmIdle = 256,
    KitchenIdle = 512,
    ShopSeller = 1024,
}
