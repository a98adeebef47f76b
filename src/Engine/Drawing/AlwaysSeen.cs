namespace Dunefall.Engine.Drawing;

/// <summary>Keeps its object visible: everything between it and the camera gets a soft round hole. Only one object at a
/// time can have this, the newest one.</summary>
public sealed class AlwaysSeen : Listed<AlwaysSeen>
{
    /// <summary>Radius of the hole in metres.</summary>
    public float radius = 1.7f;

    /// <summary>Metres from the object's feet up to the centre of the hole.</summary>
    public float middle = 1.1f;

    /// <summary>Things within this many metres of the object stay whole, because
    /// they belong to what it is doing.</summary>
    public float own;
}
