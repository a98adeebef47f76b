namespace Dunefall.Engine.Drawing;

/// <summary>Colours of the light in a scene. Without this component, a scene has those of a clear day; if there
/// are several, the newest counts. A change lights everything that stands still anew, so make it while the scene
/// is hidden or the picture cuts.</summary>
public sealed class Daylight : Listed<Daylight>
{
    /// <summary>Light of the sun in red, green and blue. At 1, things appear in their own colour.</summary>
    public Vector3 sun = new(1.33f, 1.04f, 0.73f);
    /// <summary>Light of the sky in red, green and blue, which also reaches shadows.</summary>
    public Vector3 sky = new(0.34f, 0.36f, 0.55f);

    /// <summary>Colour into which distant things fade.</summary>
    public Colour haze = Colour.Hex("#FFDCB8");

    /// <summary>Colour by which dust and smoke are multiplied. It should be paler than the light: in the full colour of
    /// dusk, they would look like ink.</summary>
    public Colour dust = Colour.White;
}
