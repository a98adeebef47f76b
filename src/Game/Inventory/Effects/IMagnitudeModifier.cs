namespace Dunefall.Game.Inventory.Effects;

/// <summary>Adapts a value to its owner.</summary>
public interface IMagnitudeModifier
{
    float Apply(float value, object? owner);
}

public static class MagnitudeModifierExtension
{
    public static float ApplyModifier(this float value, IMagnitudeModifier? modifier, object? owner) =>
        modifier is null ? value : modifier.Apply(value, owner);
}
