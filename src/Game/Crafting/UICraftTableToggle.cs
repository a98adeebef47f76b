using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Crafting;

/// <summary>A tab above the recipes. The chosen one is golden and larger.</summary>
public sealed class UICraftTableToggle : Component
{
    public TypeToggle typeToggle;

    /// <summary>Visible while this tab is chosen.</summary>
    public required SceneObject chosen;

    /// <summary>Visible while another tab is chosen.</summary>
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
