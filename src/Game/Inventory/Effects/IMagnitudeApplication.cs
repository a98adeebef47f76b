namespace Dunefall.Game.Inventory.Effects;

/// <summary>An object that adapts its values to the numbers of a tool's tier or a skill's level.</summary>
public interface IMagnitudeApplication
{
    void ApplyMagnitudes(VariableMagnitudeObject[] magnitudes);
}
