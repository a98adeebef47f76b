using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Dunefall.Drawing.Gpu;
using Dunefall.Engine.Drawing;
using Eight = System.Runtime.Intrinsics.Vector256<float>;

namespace Dunefall.Drawing.Lighting;

/// <summary>The light of the world, computed for eight points at a time. light.glsl contains the same formula for the
/// graphics card.</summary>
sealed class Light
{
    static readonly Daylight clear = new();

    /// <summary>The share of the ground's colours that is left in a shadow on a clear day.</summary>
    static readonly Vector3 clearShade = new(0.70f, 0.62f, 0.69f);

    /// <summary>The light of a clear day.</summary>
    public static readonly Light Usual = new();

    /// <summary>The direction towards the sun, which shines from the left and from behind the camera.</summary>
    public static readonly Vector3 TowardsSun = Vector3.Normalize(new Vector3(-0.51f, 0.79f, -0.35f));

    /// <summary>The direction towards the camera. The camera moves but never turns, so colours that depend on this
    /// direction can be computed once and stored.</summary>
    public static readonly Vector3 TowardsEye = Vector3.Normalize(new Vector3(0, 13.9f, -13));

    Vector3 sun = clear.sun;
    Vector3 sky = clear.sky;

    public Colour Haze { get; private set; } = clear.haze;

    /// <summary>The colour by which dust and smoke are multiplied.</summary>
    public Colour Dust { get; private set; } = clear.dust;

    /// <summary>Darkness of the scene, from 0 by day to 1 at night.</summary>
    public float Darkness => Math.Clamp((0.95f - sun.Y) / 0.5f, 0, 1);

    /// <summary>Takes over the light of the running scene. Returns true if it has changed.</summary>
    public bool Follow()
    {
        var now = Daylight.All is [.., var newest] ? newest : clear;
        if ((sun, sky, Haze) == (now.sun, now.sky, now.haze))
            return false;
        sun = now.sun;
        sky = now.sky;
        Haze = now.haze;
        Dust = now.dust;
        return true;
    }

    public void Describe(GpuProgram program)
    {
        program.Set("sunColour", sun);
        program.Set("skyColour", sky);
        program.Set("haze", new Vector3(Haze.R, Haze.G, Haze.B));
        program.Set("shade", clearShade * LeftInShade(sun, sky) / LeftInShade(clear.sun, clear.sky));
    }

    /// <summary>Returns how bright the ground is in a shadow, as a share of its brightness in the sun.</summary>
    static Vector3 LeftInShade(Vector3 sun, Vector3 sky)
    {
        var left = sky + new Vector3(0.16f, 0.13f, 0.11f);
        return Brightness(left / (sun * 0.82f + left));
    }

    /// <summary>Converts amounts of light to the brightness that the eye sees.</summary>
    static Vector3 Brightness(Vector3 light) =>
        new(MathF.Pow(light.X, 1 / 2.2f), MathF.Pow(light.Y, 1 / 2.2f), MathF.Pow(light.Z, 1 / 2.2f));

    /// <summary>Converts a colour to amounts of light. Only those can be mixed and lit correctly.</summary>
    public static Vector3 Linear(Colour colour) => new(Linear(colour.R), Linear(colour.G), Linear(colour.B));

    public static float Linear(float value) => MathF.Pow(value, 2.2f);

    /// <summary>Returns the final colours of eight points. The three colours are amounts of light,
    /// <paramref name="open"/> is the share of the sky that reaches a point, and the last three values are the
    /// direction that the surface faces.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector256<uint> Shade(Eight red, Eight green, Eight blue, Eight open, Eight x, Eight y, Eight z)
    {
        var facing = Clamp(x * TowardsEye.X + y * TowardsEye.Y + z * TowardsEye.Z);
        var sunny = Clamp((x * TowardsSun.X + y * TowardsSun.Y + z * TowardsSun.Z + All(0.18f)) * (1 / 1.18f));
        var warm = Ramp(sunny * (1 / 0.55f));
        var up = Ramp((y + All(0.9f)) * (1 / 1.8f));
        var day = sunny * (All(0.62f) + open * 0.38f);
        var fill = facing * open;
        var away = All(1) - facing;
        var rim = away * away * away * Vector256.Sqrt(away) * (All(0.35f) + Clamp(y + All(0.2f)) * 0.65f)
            * open * 0.16f;

        red = Tone(red
            * (day * (All(1.25f) - warm * 0.25f) * sun.X + (All(0.49f) + up * (sky.X - 0.49f)) * open + fill * 0.22f)
            + rim);
        green = Tone(green
            * (day * (All(0.80f) + warm * 0.20f) * sun.Y + (All(0.29f) + up * (sky.Y - 0.29f)) * open + fill * 0.18f)
            + rim * 0.86f);
        blue = Tone(blue
            * (day * (All(0.62f) + warm * 0.38f) * sun.Z + (All(0.18f) + up * (sky.Z - 0.18f)) * open + fill * 0.15f)
            + rim * 0.66f);
        var grey = red * 0.3f + green * 0.59f + blue * 0.11f;
        return Pack(Vivid(red, grey), Vivid(green, grey), Vivid(blue, grey), All(1));
    }

    /// <summary>Packs four values from 0 to 1 into the four bytes of a number.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<uint> Pack(Eight red, Eight green, Eight blue, Eight alpha) =>
        (ToByte(red) | ToByte(green) << 8 | ToByte(blue) << 16 | ToByte(alpha) << 24).AsUInt32();

    /// <summary>Packs a direction into three signed bytes of a number.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<uint> PackNormal(Eight x, Eight y, Eight z)
    {
        var low = Vector256.Create(255);
        return (Vector256.ConvertToInt32(x * 127) & low | (Vector256.ConvertToInt32(y * 127) & low) << 8
            | (Vector256.ConvertToInt32(z * 127) & low) << 16).AsUInt32();
    }

    /// <summary>Converts amounts of light back to colours. This is the opposite of
    /// <see cref="Linear(float)"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Eight Gamma(Eight value) =>
        Vector256.Exp(Vector256.Log(Vector256.Max(value, All(1e-6f))) * (1 / 2.2f));

    /// <summary>Converts amounts of light to colours. Very bright ones are dimmed gently, so that they don't all turn
    /// white.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Eight Tone(Eight value)
    {
        var bright = Vector256.Max(value - All(0.55f), Eight.Zero);
        return Gamma(Vector256.Min(value, All(0.55f)) + (All(1) - Vector256.Exp(bright * (-1 / 0.45f))) * 0.45f);
    }

    static Eight Vivid(Eight value, Eight grey) => grey + (value - grey) * 1.1f;
    static Eight All(float value) => Vector256.Create(value);
    static Eight Clamp(Eight value) => Vector256.Min(Vector256.Max(value, Eight.Zero), All(1));
    static Vector256<int> ToByte(Eight value) => Vector256.ConvertToInt32(Clamp(value) * 255 + All(0.5f));

    static Eight Ramp(Eight value)
    {
        value = Clamp(value);
        return value * value * (All(3) - value * 2);
    }
}
