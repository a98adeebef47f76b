namespace Dunefall.Engine.Drawing;

/// <summary>Sand that flies into the nozzle of the vacuum. The object is the mouth of the nozzle, and the sand
/// lies on the ground ahead of it.</summary>
public sealed class VacuumStream : Renderer
{
    /// <summary>Metres from the mouth to where the sand is lifted.</summary>
    public float reach = 1.6f;

    /// <summary>Strength of the suction, from 0 (off) to 1. The stream itself takes a
    /// moment to build up and to end.</summary>
    public float strength;

    /// <summary>How far the sand has flown since the stream began.</summary>
    public float flow;
    /// <summary>How far the stream has turned about its own axis, from 0 to 1.</summary>
    public float turn;

    public VacuumStream() => isStatic = castsShadow = false;

    public override Bounds Bounds => new(transform.Position, new Vector3(reach + 1));
}
