using System;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Player.View;

/// <summary>Shows something on the interface while the hero stands near.</summary>
public sealed class ShowComponent : Component
{
    PlayerRoot? playerRoot;
    bool isShow;

    /// <summary>In metres.</summary>
    public float PlayerDistance = 2;
    public UIElement? uiElement;

    public event Action? onShow;
    public event Action? onHide;

    protected override void OnCreate()
    {
        playerRoot = DiNodeExternal.Get<PlayerRoot>();
        uiElement?.Hide();
    }

    protected override void LateUpdate()
    {
        bool isNear = playerRoot is not null
            && Vector3.Distance(playerRoot.transform.Position, transform.Position) < PlayerDistance;
        if (isNear == isShow)
            return;
        isShow = isNear;
        if (isNear)
        {
            uiElement?.canvas.interactable = true;
            uiElement?.Show();
            onShow?.Invoke();
            if (uiElement is not null)
                UISounds.Instance?.PlayDynPopupAppearSound();
        }
        else
        {
            Hide();
            if (uiElement is not null)
                UISounds.Instance?.PlayDynPopupDisappearSound();
        }
    }

    public void Enable() => Enabled = true;

    /// <summary>At once, and until it is enabled again.</summary>
    public void HideAndDisable()
    {
        if (isShow)
            Hide();
        Enabled = isShow = false;
    }

    void Hide()
    {
        uiElement?.canvas.interactable = false;
        uiElement?.Hide();
        onHide?.Invoke();
    }
}
