using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// <summary>Makes a lamp, a window or a fire burn when its scene is dark: a bright core, a halo and a warm pool on the
/// floor.</summary>
public sealed class LampGlow : Listed<LampGlow>
{
    /// <summary>In metres, of core, halo and pool; a window has only a halo.</summary>
    public float core = 0.42f;
    public float radius = 1.7f;
    public float pool = 2.6f;

    /// <summary>How far down the floor is.</summary>
    public float height = 2.2f;

    public Colour colour = Colour.Hex("#FFBE5A");

    /// <summary>Fire is never still: by how much its strength sways, from 0 to 1.</summary>
    public float flicker;
}
