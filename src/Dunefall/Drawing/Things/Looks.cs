using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing.Things;

/// <summary>How a renderer changes the colours of its model. All colours here are amounts of light.</summary>
readonly record struct Looks(Vector3 Tint, Vector3 FlashColour, float Flash)
{
    public static readonly Looks Plain = new(Vector3.One, default, 0);

    static readonly Vector3 grey = new(0.45f);

    public static Looks Of(Renderer renderer)
    {
        // The flash is mixed as the eye sees colours, not as light adds up. Half a flash then leaves half of the
        // colour.
        float flash = MathF.Pow(renderer.GetFloat(Renderer.Lerp), 1.5f);
        float locked = renderer.GetFloat(Renderer.Locked);
        var tint = Light.Linear(renderer.tint);
        if (locked > 0)
            return Lock(renderer, tint, locked);
        return new Looks(tint, flash == 0 ? default : Light.Linear(renderer.GetColour(Renderer.LerpColour)), flash);
    }

    static Looks Lock(Renderer renderer, Vector3 tint, float share)
    {
        var colour = Light.Linear(renderer.GetColour(Renderer.LockColour));
        return new Looks(Vector3.Lerp(tint, tint * colour, share), grey * colour,
            share * renderer.GetFloat(Renderer.LockGrey));
    }
}
