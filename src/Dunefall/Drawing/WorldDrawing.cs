using System;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Raylib_cs;
using Model = Dunefall.Engine.Models.Model;

namespace Dunefall.Drawing;

/// <summary>Shows the world as soon as there is a camera for it. Until then one piece a frame gets ready, so that the
/// loading bar comes at once and never halts.</summary>
sealed class WorldDrawing : IDisposable
{
    QualityTrial? trial;
    SceneDrawing? scene;
    bool isSomethingShown;

    public WorldDrawing() => Model.WasRead += Shape.Prepare;

    public void Draw(bool canPrepare)
    {
        Rlgl.DrawRenderBatchActive();
        if (Camera.Main is { } camera)
        {
            scene ??= Begin();
            scene.Draw(camera, Frame.Window);
            return;
        }
        Raylib.ClearBackground(Colours.ForRaylib(Light.Usual.Haze));
        if (!isSomethingShown)
            isSomethingShown = true;
        else if (!canPrepare)
            return;
        else if (scene is not null)
            scene.PrepareNext();
        else if (trial is null)
            trial = new QualityTrial();
        else if (trial.Answer is null)
            trial.GoOn();
        else
            scene = Begin();
    }

    /// <summary>Before the world was ever shown there is nothing to be seen.</summary>
    public bool Draw(Camera camera, Frame frame)
    {
        scene?.Draw(camera, frame);
        return scene is not null;
    }

    public void Dispose()
    {
        Model.WasRead -= Shape.Prepare;
        trial?.Dispose();
        scene?.Dispose();
    }

    SceneDrawing Begin()
    {
        using var trial = this.trial ?? new QualityTrial();
        this.trial = null;
        return new SceneDrawing(trial.Finish());
    }
}
