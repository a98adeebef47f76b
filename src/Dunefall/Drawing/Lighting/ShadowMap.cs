using System;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Landscape;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Raylib_cs;

namespace Dunefall.Drawing.Lighting;

/// What the sun sees round the middle of the picture: full quality only.
sealed class ShadowMap : IDisposable
{
    const int UsualSide = 2048;
    const float Distance = 28, Near = 1, Far = 60;

    readonly GpuProgram program = new("depth");
    readonly uint frame = Rlgl.LoadFramebuffer();
    readonly uint texture;
    readonly int side;
    Matrix4x4 toSun;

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
        toSun = View.Turned(middle + Light.Sun * Distance, right, up, forward) * new Matrix4x4(
            2 / Shadows.Distance, 0, 0, 0,
            0, 2 / Shadows.Distance, 0, 0,
            0, 0, 2 / (Far - Near), 0,
            0, 0, -(Far + Near) / (Far - Near), 1);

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
        to.Set("toSun", toSun);
        to.SetTexture("shadowMap", texture, 11);
    }

    public void Dispose()
    {
        program.Dispose();
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(texture);
    }
}
