using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>A button that floats over whatever the hero can do something with.</summary>
public sealed class Player_Interactable_Behaviour_Button : Component
{
    Camera mainCamera = null!;

    public required Canvas canvas;

    /// <summary>Shows a newcomer where to tap.</summary>
    public SceneObject? tutorialHandObject;

    public event Action? onClick;

    protected override void OnCreate() => canvas.camera = mainCamera = DiNodeExternal.Get<Camera>("main-camera")!;

    public void OnClick() => onClick?.Invoke();
    public void SetShow(bool isShown) => sceneObject.SetActive(isShown);
    public void SetPosition(Vector3 position) =>
        (transform.Position, transform.Rotation) = (position, mainCamera.transform.Rotation);
    public void SetTutorialHandActive(bool isActive) => tutorialHandObject?.SetActive(isActive);
}
