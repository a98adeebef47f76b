using Dunefall.Engine.Interface;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Production.Fields;

/// <summary>Shows on the cabin's price board how much corn it can store now and at the next level.</summary>
public sealed class FarmCabin : Component, IUP_AdditionalInfo
{
    public required ResourcesCargo cargo;
    public Sprite? cornIcon;

    public int CurrentCargoValue() => cargo.config!.GetCurrentLevelValue();
    public int NextCargoValue() => cargo.config!.GetNextCargoValue();
    public void LevelUp() => cargo.config!.LevelUp(cargo);

    public List<IUP_AdditionalInfo.AdditionalInfo> InitAdditionalInfos() =>
        [IUP_AdditionalInfo.AdditionalInfo.Max("corn cargo", cornIcon, CurrentCargoValue, NextCargoValue)];
}
