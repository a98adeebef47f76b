namespace Dunefall.Game.Inventory.Effects;

/// <summary>Scales itself by the numbers of one level or tier.</summary>
public interface IMagnitudeApplication
{
    void ApplyMagnitudes(VariableMagnitudeObject[] magnitudes);
}
