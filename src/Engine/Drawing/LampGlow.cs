namespace Dunefall.Engine.Drawing;

/// <summary>Lights a lamp, a window or a fire when its scene is dark, with a bright core, a halo around it and a
/// warm patch of light on the floor.</summary>
public sealed class LampGlow : Listed<LampGlow>
{
    /// <summary>Radius of the bright core in metres; 0 for a window.</summary>
    public float core = 0.42f;
    /// <summary>Radius of the halo in metres; 0 for a light on the ground, which would cut its halo in half.</summary>
    public float radius = 1.7f;
    /// <summary>Radius of the patch of light on the floor in metres; 0 for a window.</summary>
    public float pool = 2.6f;

    /// <summary>Metres from the lamp down to the floor.</summary>
    public float height = 2.2f;

    public Colour colour = Colour.Hex("#FFBE5A");

    /// <summary>How much the light flickers, from 0 to 1, as that of a fire does.</summary>
    public float flicker;
}
