using System.Numerics;
using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing;

/// How a renderer changes the colours of its model, in linear steps.
readonly record struct Looks(Vector3 Tint, Vector3 FlashColour, float Flash)
{
    public static readonly Looks Plain = new(Vector3.One, default, 0);

    public static Looks Of(Renderer renderer)
    {
        float flash = renderer.GetFloat(Renderer.Lerp);
        return new Looks(Light.Linear(renderer.tint), flash == 0 ? default : Light.Linear(renderer.GetColour(Renderer.LerpColour)), flash);
    }
}
