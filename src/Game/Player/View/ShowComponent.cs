using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Player.View;

/// <summary>Shows an element of the interface while the hero is near this object.</summary>
public sealed class ShowComponent : Component
{
    const float SecondsBetweenSearches = 0.2f;

    PlayerRoot? playerRoot;
    bool isShow;
    double nextSearch;

    /// <summary>Distance in metres within which the hero counts as near.</summary>
    public float PlayerDistance = 2;
    public UIElement? uiElement;

    public event Action? onShow;
    public event Action? onHide;

    protected override void OnCreate()
    {
        playerRoot = DiNodeExternal.Get<PlayerRoot>();
        uiElement?.sceneObject.SetActive(false);
    }

    protected override void LateUpdate()
    {
        bool isNear = playerRoot?.transform.Position is { } hero
            && Vector3.Distance(hero, transform.Position) < PlayerDistance
            && (isShow || SearchWay(hero));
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

    /// <summary>Switches the element off together with this object. Otherwise, it would be there at once when this
    /// object returns.</summary>
    protected override void OnDisable()
    {
        if (!isShow)
            return;
        isShow = false;
        uiElement?.sceneObject.SetActive(false);
    }

    public void Enable() => Enabled = true;

    /// <summary>Hides the element at once. It stays hidden until <see cref="Enable"/> is called.</summary>
    public void HideAndDisable()
    {
        if (isShow)
            Hide();
        Enabled = isShow = false;
    }

    /// <summary>Searches now and then for a short way from the hero to this object. Returns true when there is one and
    /// no sand covers the object.</summary>
    bool SearchWay(Vector3 hero)
    {
        if (GameTime.time < nextSearch)
            return false;
        nextSearch = GameTime.time + SecondsBetweenSearches;
        return SandPlaneGameplay.Over(transform.Position) is null && ShortWay.Leads(hero, transform.Position);
    }

    void Hide()
    {
        uiElement?.canvas.interactable = false;
        uiElement?.Hide();
        onHide?.Invoke();
    }
}
