using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Crafting;

/// <summary>A tab over the recipes. The chosen one is golden and larger.</summary>
public sealed class UICraftTableToggle : Component
{
    public TypeToggle typeToggle;

    /// <summary>Seen while it is chosen, and while it isn't.</summary>
    public required SceneObject chosen;
    public required SceneObject other;
    public required CanvasGroup canvasGroup;

    public void SetEnable(bool isChosen)
    {
        chosen.SetActive(isChosen);
        other.SetActive(!isChosen);
        ((RectTransform)transform).sizeDelta = ((RectTransform)(isChosen ? chosen : other).transform).sizeDelta;
    }

    public void SetEnableInteract(bool isEnabled) => canvasGroup.SetLocked(!isEnabled);
}
