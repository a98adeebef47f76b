using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>A finger that draws a way over the ground.</summary>
public sealed class FingerPathTutor : Tutor
{
    const float Speed = 150;

    public required RectTransform pathCursor;

    protected override RectTransform Cursor => pathCursor;

    /// <summary>The places in the world become places on the canvas, in the caller's array.</summary>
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
