using Dunefall.Engine.Assets;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Core.Session;

/// How touches become steering, dragging and taps. Lengths count in hundreds of canvas units.
public sealed class UserInputSettings : ConfigurationAsset
{
    /// Touches that begin on a button count too.
    public bool ignoreUI;

    /// 0 for a thin ray, otherwise the radius of a ball that is thrown, in metres.
    public float tapRaycastRadius;
    public LayerMask tapRaycastLayerMask;

    public bool vizualizeJoystick;

    /// The smallest push is a full one.
    public bool normalizeJoystick = true;

    /// How far the finger moves for a full push.
    public float joystickSens = 0.75f;

    /// Smoothing time in seconds; 0 for none.
    public float joystickDamping;

    /// Smoothing time in seconds, and the most that a pinch zooms in one frame.
    public float dragDamping;

    /// The longest drag in one frame.
    public float dragMaxMagnitude = 100;
}
