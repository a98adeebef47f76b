namespace Dunefall.Engine.Physics;

/// <summary>How a surface holds on to what touches it; of two surfaces the rougher one counts.</summary>
public sealed record PhysicsMaterial(float Friction);
