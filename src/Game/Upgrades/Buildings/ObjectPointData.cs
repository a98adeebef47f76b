namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Saved place of one copy of an <see cref="ObjectPlacement"/>, relative to it, and the decoration on that
/// copy.</summary>
public sealed class ObjectPointData
{
    public Vector3 localPos;
    public Vector3 localEuler;
    public TypeDecoration typeDecoration;
}
