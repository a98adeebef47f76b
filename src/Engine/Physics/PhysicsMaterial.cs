namespace Dunefall.Engine.Physics;

/// How a surface holds on to what touches it; of two surfaces the rougher one counts.
public sealed record PhysicsMaterial(float Friction);
