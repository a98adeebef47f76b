namespace Dunefall.Game.Expeditions.Levels;

/// An offer of a better pickaxe, which only some levels make.
public interface IPickaxeReward
{
    /// For good.
    void SwitchOff();
}
