using System;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Landscape;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Raylib_cs;

namespace Dunefall.Drawing.Lighting;

/// <summary>What the sun sees round the middle of the picture: full quality only.</summary>
sealed class ShadowMap : IDisposable
{
    const int UsualSide = 2048;
    const float Near = 1;

    /// <summary>Metres by which a point is taken nearer to the sun, or every surface would shade itself.</summary>
    const float Bias = 0.07f;

    readonly GpuProgram program = new("depth");
    readonly uint frame = Rlgl.LoadFramebuffer();
    readonly uint texture;
    readonly int side;
    Matrix4x4 toSun;
    float bias;

    public ShadowMap(int pixels = UsualSide)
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
        var forward = -Light.Sun;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        var up = Vector3.Cross(forward, right);
        var middle = view.Centre;
        // The ground leans away from the sun by as much as that, and things stand on it.
        float away = MathF.Max(28, 0.4f * Shadows.Distance + 14);
        float far = 2 * away;
        toSun = View.Turned(middle + Light.Sun * away, right, up, forward) * new Matrix4x4(
            2 / Shadows.Distance, 0, 0, 0,
            0, 2 / Shadows.Distance, 0, 0,
            0, 0, 2 / (far - Near), 0,
            0, 0, -(far + Near) / (far - Near), 1);
        bias = 2 * Bias / (far - Near);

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
