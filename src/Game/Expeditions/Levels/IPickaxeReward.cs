namespace Dunefall.Game.Expeditions.Levels;

/// <summary>An offer of a better pickaxe that only some levels make.</summary>
public interface IPickaxeReward
{
    /// <summary>Removes the offer from the level.</summary>
    void SwitchOff();
}
