namespace Dunefall.Engine.Interface;

/// <summary>Base class of everything visible on a canvas.</summary>
public abstract class Graphic : Component
{
    public Colour colour = Colour.White;

    /// <summary>Stops touches here, so that they reach neither what lies behind nor the joystick.</summary>
    public bool isTouchTarget;

    public RectTransform Rect => (RectTransform)transform;
}
