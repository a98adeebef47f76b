using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// <summary>Something on a canvas that is seen.</summary>
public abstract class Graphic : Component
{
    public Colour colour = Colour.White;

    /// <summary>Stops touches, so that they reach neither what lies behind nor the joystick.</summary>
    public bool isTouchTarget;

    public RectTransform Rect => (RectTransform)transform;
}
