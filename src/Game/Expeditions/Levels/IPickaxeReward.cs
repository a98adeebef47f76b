namespace Dunefall.Game.Expeditions.Levels;

/// <summary>An offer of a better pickaxe, which only some levels make.</summary>
public interface IPickaxeReward
{
    /// <summary>For good.</summary>
    void SwitchOff();
}
