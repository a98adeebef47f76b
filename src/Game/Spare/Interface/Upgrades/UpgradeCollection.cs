using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Spare.Interface.Upgrades;

/// <summary>Saves the levels of the scene's upgrades and restores them at the next start.</summary>
public sealed class UpgradeCollection : Component
{
    public required Upgrade[] upgrades;

    protected override void OnCreate()
    {
        foreach (var upgrade in upgrades)
            upgrade.currentLevel = Preferences.GetInt(KeyOf(upgrade));
        User.GetData().onDataSaved += Save;
    }

    protected override void OnDestroy() => User.GetData().onDataSaved -= Save;

    void Save()
    {
        foreach (var upgrade in upgrades)
            Preferences.Set(KeyOf(upgrade), upgrade.currentLevel);
    }

    static string KeyOf(Upgrade upgrade) => upgrade.name + " grade";
}
