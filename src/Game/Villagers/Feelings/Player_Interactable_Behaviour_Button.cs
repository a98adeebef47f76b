using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>A button that floats above something that the hero can use.</summary>
public sealed class Player_Interactable_Behaviour_Button : Component
{
    Camera MainCamera => field ??= DiNodeExternal.Get<Camera>("main-camera")!;

    public required Canvas canvas;

    /// <summary>A hand that shows new players where to tap.</summary>
    public SceneObject? tutorialHandObject;

    public event Action? onClick;

    protected override void OnCreate() => canvas.camera = MainCamera;

    public void OnClick() => onClick?.Invoke();
    public void SetShow(bool isShown) => sceneObject.SetActive(isShown);

    public void SetPosition(Vector3 position)
    {
        transform.Position = position;
        transform.Rotation = MainCamera.transform.Rotation;
    }

    public void SetTutorialHandActive(bool isActive) => tutorialHandObject?.SetActive(isActive);
}
