using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// <summary>The colours of the light in its scene; a scene without one has those of a clear day. The newest counts. All
/// that stands still is lit anew when it changes, so change it behind a curtain or with a cut.</summary>
public sealed class Daylight : Listed<Daylight>
{
    /// <summary>Red, green and blue; 1 is as bright as the thing itself.</summary>
    public Vector3 sun = new(1.33f, 1.04f, 0.73f);
    public Vector3 sky = new(0.34f, 0.36f, 0.55f);

    /// <summary>Into which distant things fade.</summary>
    public Colour haze = Colour.Hex("#FFDCB8");
}
