using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Settings of one run of a popup.</summary>
public sealed class PopupData
{
    /// <summary>Seconds until the popup begins to fade.</summary>
    public float duration;
    public Vector2 size;
    public string text = "";
    public float fontSize;

    /// <summary>The object that carries the popup along. Unless set, this is one that all popups share.</summary>
    public Transform? parent;
    public PopupSpace popupSpace;
    public PopupAnimation animationType;
    public Vector3? position;
    public Sprite? icon;

    /// <summary>Free for the caller's own use.</summary>
    public float value;
    public Colour color;
    public Action? onPopupEvent;
}
