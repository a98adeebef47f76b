using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Tutorials;

namespace Dunefall.Game.Spare.Interface.Tutorials;

/// <summary>Shows a finger that draws a path over the ground.</summary>
public sealed class FingerPathTutor : Tutor
{
    /// <summary>Canvas units per second.</summary>
    const float Speed = 150;

    public required RectTransform pathCursor;

    protected override RectTransform Cursor => pathCursor;

    /// <summary>Draws the path through places in the world. The caller's array is overwritten with positions on the
    /// canvas.</summary>
    public void ShowFingerPath(Vector3[]? worldPositions, Action? onUpdate = null, Action? onStepComplete = null)
    {
        if (worldPositions is not { Length: > 0 })
            return;
        Appear();
        var manager = UIManager.GetInstance()!;
        var camera = CameraHandler.GetInstance().mainCamera;
        for (int i = 0; i < worldPositions.Length; i++)
            worldPositions[i] =
                new Vector3(UIUtilities.WorldToCanvasPoint(manager.mainCanvas, worldPositions[i], camera), 0);
        pathCursor.LocalPosition = worldPositions[0];
        pathCursor.MoveAlong(worldPositions, Speed).OnUpdate(() => onUpdate?.Invoke())
            .OnStep(() => onStepComplete?.Invoke());
    }

    public override void Hide() => FadeOut();
}
