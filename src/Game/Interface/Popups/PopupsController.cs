using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Shows the short notices of a scene and reuses closed ones:
/// <c>UIManager.GetModule&lt;PopupsController&gt;()?.RunPopup&lt;TextPopup&gt;("Require Level Popup", 1,
/// new(0.01f))</c>. The setters of <see cref="PopupExtensions"/> then give the popup texts and a place.</summary>
public sealed class PopupsController : UIElement
{
    /// <summary>A template and a sample of it that is never shown.</summary>
    readonly record struct Kind(Template Template, Popup Prototype);

    readonly List<Kind> kinds = [];
    readonly List<Popup> activePopups = [];
    readonly List<Popup> cachedPopups = [];

    /// <summary>Templates of all popups. Several of one class are told apart by their names.</summary>
    public Template[] availablePopups = [];

    protected override void OnCreate()
    {
        foreach (var template in availablePopups)
            kinds.Add(new Kind(template, template.Compose().Get<Popup>()!));
    }

    /// <summary>Runs a popup from the first template of exactly this class. Returns null if there is none.</summary>
    public T? RunPopup<T>(float duration, Vector2 scale) where T : Popup => Run<T>(null, duration, scale);
    public T? RunPopup<T>(string popupName, float duration, Vector2 scale) where T : Popup =>
        Run<T>(popupName, duration, scale);

    /// <summary>Runs a popup again that may still be shown.</summary>
    public T RunPopup<T>(float duration, Vector2 scale, T popup) where T : Popup
    {
        if (!activePopups.Contains(popup))
            activePopups.Add(popup);
        popup.RunPopup(duration, scale);
        popup.onClose -= Catch;
        popup.onClose += Catch;
        return popup;
    }

    public bool isPopupRunning<T>() where T : Popup => FindActive<T>() is not null;

    public void ClosePopup<T>() where T : Popup
    {
        if (FindActive<T>() is { } popup)
            ClosePopup(popup);
    }

    public void ClosePopup<T>(T popup, bool instantly = false) where T : Popup
    {
        if (activePopups.Remove(popup))
            popup.ClosePopup(instantly);
    }

    public void CloseAllPopups<T>() where T : Popup
    {
        while (FindActive<T>() is { } popup)
            ClosePopup(popup);
    }

    T? Run<T>(string? name, float duration, Vector2 scale) where T : Popup
    {
        foreach (var (template, prototype) in kinds)
            if (prototype.GetType() == typeof(T) && (name is null || template.Name == name))
                return RunPopup(duration, scale,
                    (T)(TakeCached(prototype) ?? template.Spawn(transform).Get<Popup>()!));
        Log.Warning(
            $"no avaialable popup of this type. There is no template for {typeof(T).Name}, so nothing appears.", this);
        return null;
    }

    Popup? TakeCached(Popup prototype)
    {
        DropDestroyed(cachedPopups);
        var popup = cachedPopups.Find(p => p.GetType() == prototype.GetType()
            && p.sceneObject.name == prototype.sceneObject.name);
        if (popup is null)
            return null;
        cachedPopups.Remove(popup);
        popup.rectTransform.anchoredPosition = prototype.rectTransform.anchoredPosition;
        popup.sceneObject.SetActive(true);
        return popup;
    }

    T? FindActive<T>() where T : Popup
    {
        DropDestroyed(activePopups);
        return (T?)activePopups.Find(p => p.GetType() == typeof(T));
    }

    void Catch(Popup popup)
    {
        activePopups.Remove(popup);
        popup.ClearOnCloseEvent();
        cachedPopups.Add(popup);
    }

    /// <summary>Forgets popups in the world that were destroyed together with the thing they stood on.</summary>
    static void DropDestroyed(List<Popup> popups) => popups.RemoveAll(static p => p.IsDestroyed);
}
