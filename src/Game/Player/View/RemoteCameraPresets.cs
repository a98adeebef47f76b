using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Player.View;

/// <summary>Lets the base view of the camera be chosen from afar: the one of the <see cref="CameraPreset"/> that comes
/// after it on its object.</summary>
public sealed class RemoteCameraPresets : Component
{
    /// <summary>On a wide and on an upright screen; at least one.</summary>
    public required (CameraTransformFollowerPresetData wide, CameraTransformFollowerPresetData upright)[] presets;

    protected override void OnCreate()
    {
        var view = Get<CameraPreset>()!;
        (view.preset, view.uprightPreset) = presets[Math.Clamp(Plovex.gameConfig.camera_preset, 0, presets.Length - 1)];
    }
}
