using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Player.View;

/// <summary>Lets a remote setting choose the standard view of the camera. The view is set on the
/// <see cref="CameraPreset"/> that comes after this component on the same object.</summary>
public sealed class RemoteCameraPresets : Component
{
    /// <summary>Views to choose from, each for a wide and for an upright screen. There has to be at least
    /// one.</summary>
    public required (CameraTransformFollowerPresetData wide, CameraTransformFollowerPresetData upright)[] presets;

    protected override void OnCreate()
    {
        var view = Get<CameraPreset>()!;
        (view.preset, view.uprightPreset) = presets[Math.Clamp(Plovex.gameConfig.camera_preset, 0, presets.Length - 1)];
    }
}
