using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Raylib_cs;
using Model = Dunefall.Engine.Models.Model;

namespace Dunefall.Drawing;

/// <summary>Shows the world as soon as the scene has a camera for it. Until then it prepares one piece in each frame,
/// so that the loading bar appears at once and never stops moving.</summary>
sealed class WorldDrawing : IDisposable
{
    QualityTrial? trial;
    SceneDrawing? scene;
    bool hasShownFirstFrame;

    public WorldDrawing() => Model.WasRead += Shape.Prepare;

    public void Draw(bool canPrepare)
    {
        Rlgl.DrawRenderBatchActive();
        if (Camera.Main is { } camera)
        {
            scene ??= Begin();
            scene.Draw(camera, DrawTarget.Window);
            return;
        }
        Raylib.ClearBackground(Colours.ForRaylib(Light.Usual.Haze));
        if (!hasShownFirstFrame)
            hasShownFirstFrame = true;
        else if (!canPrepare)
            return;
        else if (scene is not null)
            scene.PrepareNext();
        else if (trial is null)
            trial = new QualityTrial();
        else if (trial.Answer is null)
            trial.TryNext();
        else
            scene = Begin();
    }

    /// <summary>Draws the world as a camera sees it. Returns false before the player has seen the world for the first
    /// time, because nothing is ready then.</summary>
    public bool Draw(Camera camera, DrawTarget target)
    {
        scene?.Draw(camera, target);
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
