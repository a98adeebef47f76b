using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// Something on a canvas that is seen.
public abstract class Graphic : Component
{
    public Colour colour = Colour.White;

    /// Stops touches, so that they reach neither what lies behind nor the joystick.
    public bool isTouchTarget;

    public RectTransform Rect => (RectTransform)transform;
}
