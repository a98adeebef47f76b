namespace Dunefall.Game.Inventory.Effects;

/// Scales itself by the numbers of one level or tier.
public interface IMagnitudeApplication
{
    void ApplyMagnitudes(VariableMagnitudeObject[] magnitudes);
}
