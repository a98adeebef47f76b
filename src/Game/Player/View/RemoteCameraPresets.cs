using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Player.View;

/// Lets the base view of the camera be chosen from afar.
public sealed class RemoteCameraPresets : Component
{
    /// At least one.
    public required CameraTransformFollowerPresetData[] presets;

    protected override void OnStart() =>
        CameraHandler.GetInstance().SetCameraPreset(presets[Math.Clamp(Plovex.gameConfig.camera_preset, 0, presets.Length - 1)]);
}
