namespace Dunefall.Engine.Physics;

/// <summary>Friction of a surface. Between two surfaces, the higher friction counts.</summary>
public sealed record PhysicsMaterial(float Friction);
