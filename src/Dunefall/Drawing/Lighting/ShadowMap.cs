using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Landscape;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Raylib_cs;

namespace Dunefall.Drawing.Lighting;

/// <summary>Stores how far the sun sees around the middle of the picture. Full quality draws exact shadows from
/// it.</summary>
sealed class ShadowMap : IDisposable
{
    const int UsualPixels = 2048;
    const float NearMetres = 1;

    /// <summary>How far a point is moved towards the sun before its shadow is looked up. Otherwise every surface would
    /// cast shadows on itself.</summary>
    const float BiasMetres = 0.07f;

    readonly GpuProgram program = new("depth");
    readonly uint frame = Rlgl.LoadFramebuffer();
    readonly uint texture;
    readonly int side;
    Matrix4x4 toSun;
    float bias;

    public ShadowMap(int pixels = UsualPixels)
    {
        side = pixels;
        texture = Rlgl.LoadTextureDepth(side, side, false);
        Pictures.Smooth(texture);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.FramebufferAttach(frame, texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public void Draw(View view, StillThings still, params ReadOnlySpan<MovingThings> moving)
    {
        var forward = -Light.TowardsSun;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        var up = Vector3.Cross(forward, right);
        var middle = view.Centre;
        // Metres between the sun's camera and the middle of the picture. Seen from the sun the ground is slanted, so
        // this has to leave room for its near end and the things on it.
        float away = MathF.Max(28, 0.4f * Shadows.Distance + 14);
        float far = 2 * away;
        toSun = View.WorldToEye(middle + Light.TowardsSun * away, right, up, forward) * new Matrix4x4(
            2 / Shadows.Distance, 0, 0, 0,
            0, 2 / Shadows.Distance, 0, 0,
            0, 0, 2 / (far - NearMetres), 0,
            0, 0, -(far + NearMetres) / (far - NearMetres), 1);
        bias = 2 * BiasMetres / (far - NearMetres);

        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, side, side);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableBackfaceCulling();
        program.Use();
        program.Set("toClip", toSun);
        var around = new Vector2(middle.X, middle.Z);
        still.DrawShadows(new Area(around, around).Expand(Shadows.Distance / 2));
        foreach (var things in moving)
            things.Draw();
    }

    public void Describe(GpuProgram to)
    {
        to.Set("toSun", toSun * Matrix4x4.CreateTranslation(0, 0, -bias));
        to.SetTexture("shadowMap", texture, 11);
    }

    public void Dispose()
    {
        program.Dispose();
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(texture);
    }
}
