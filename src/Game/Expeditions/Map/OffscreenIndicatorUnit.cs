using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>A thing on the map with a sign at the edge of the screen that points to it while it isn't fully in
/// view.</summary>
public sealed class OffscreenIndicatorUnit : Component
{
    UIOffscreenIndicatorScreen? screen;
    UIOffscreenIndicator? indicator;
    Sprite? icon;
    Sprite? icon2;

    /// <summary>Raised when the player touches the sign and it can be used.</summary>
    public event Action? callback;

    /// <summary>Raised when the player touches the sign and it can't be used.</summary>
    public event Action? onRefused;

    public Button? Sign => indicator?.button;

    public bool CanBeTouched
    {
        get;
        set
        {
            field = value;
            indicator?.button.interactable = value;
        }
    }

    protected override void OnCreate() => DiNodeExternal.TryGet(out screen);

    protected override void OnEnable()
    {
        if (indicator != null || screen is null)
            return;
        indicator = screen.CreateDefault();
        indicator.target = (RectTransform)transform;
        indicator.SetIcon(icon, icon2);
        indicator.button.interactable = CanBeTouched;
        indicator.SetButtonAction(() => callback?.Invoke());
        indicator.button.onRefused += () => onRefused?.Invoke();
    }

    protected override void OnDisable()
    {
        if (indicator != null)
            indicator!.Destroy();
        indicator = null;
    }

    public void SetIcon(Sprite? icon, Sprite? icon2)
    {
        this.icon = icon;
        this.icon2 = icon2;
        indicator?.SetIcon(icon, icon2);
    }
}
