using Dunefall.Engine.Assets;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Core.Cameras;

/// <summary>Holds the scene's cameras and decides how the main one looks at the hero. A feature adds a preset for as
/// long as it needs it, and the preset with the highest priority is used.</summary>
[ExecutionOrder(Turn.Cameras)]
public sealed class CameraHandler : Component
{
    const string TemplatePath = "Core Configurations/templates/Camera Setup";
    const float SecondsToZoom = 0.5f;

    static CameraHandler? instance;

    readonly List<CameraTransformFollowerPresetData> presets = [];

    public required TransformFollower mainCameraFollower;
    public required Camera mainCamera;
    public required Camera uiCamera;

    /// <summary>Draws those parts of the interface that stand in the world.</summary>
    public required Camera worldUICamera;

    static CameraHandler() => ProcessState.OnReset(() => instance = null);

    /// <summary>True while the main camera is on a flight or moved by something else, so the player isn't looking at
    /// the hero.</summary>
    public static bool IsAway =>
        instance != null && (instance!.mainCameraFollower.isTweened || !instance.mainCameraFollower.Enabled);

    protected override void OnCreate() => instance = this;

    /// <summary>Returns the scene's newest camera handler. A scene without one gets the cameras that the game ships
    /// with.</summary>
    public static CameraHandler GetInstance()
    {
        if (instance == null)
            SceneManager.Active.Add(Resources.Load<Template>(TemplatePath)!.Compose());
        return instance!;
    }

    public void AddPreset(CameraTransformFollowerPresetData preset)
    {
        var before = InForce;
        int place = presets.Count;
        while (place > 0 && presets[place - 1].priority > preset.priority)
            place--;
        presets.Insert(place, preset);
        ApplyUnless(before);
    }

    /// <summary>Removes a preset. If no other is left, the cameras keep their last view.</summary>
    public void RemovePreset(CameraTransformFollowerPresetData preset)
    {
        var before = InForce;
        if (presets.Remove(preset))
            ApplyUnless(before);
    }

    /// <summary>Uses a preset at once, whatever its priority.</summary>
    public void SetCameraPreset(CameraTransformFollowerPresetData preset)
    {
        mainCameraFollower.SetPreset(new TransformFollowerPresetData("", preset.positionOffset, preset.eulerOffset,
            preset.positionDamping, preset.rotationDamping, preset.positionMode, preset.rotationMode));
        Zoom(mainCamera, preset.fov);
        Zoom(worldUICamera, preset.fov);
    }

    /// <summary>Uses the preset with the highest priority again, after something else changed the cameras.</summary>
    public void ShowHero()
    {
        if (InForce is { } preset)
            SetCameraPreset(preset);
    }

    CameraTransformFollowerPresetData? InForce => presets.Count == 0 ? null : presets[^1];

    void ApplyUnless(CameraTransformFollowerPresetData? before)
    {
        if (InForce is { } now && now != before)
            SetCameraPreset(now);
    }

    static void Zoom(Camera camera, float fov) =>
        Tweening.To(camera, () => camera.fieldOfView, v => camera.fieldOfView = v, fov, SecondsToZoom);
}
