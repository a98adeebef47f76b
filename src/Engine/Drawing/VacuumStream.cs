using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// <summary>Sand flying into the nozzle: its object is the nozzle's mouth, the sand lies ahead of it on the
/// ground.</summary>
public sealed class VacuumStream : Renderer
{
    /// <summary>Metres from the mouth to where the sand is lifted.</summary>
    public float reach = 1.6f;

    /// <summary>From 0, switched off, to 1; the stream grows and is swallowed by itself.</summary>
    public float strength;

    /// <summary>How far the sand has come since the stream began, and how far it has turned round itself, from 0 to
    /// 1.</summary>
    public float flow;
    public float turn;

    public VacuumStream() => isStatic = castsShadow = false;

    public override Bounds Bounds => new(transform.Position, new Vector3(reach + 1));
}
