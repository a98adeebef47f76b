using Dunefall.Engine.Assets;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Game.Core.Session;

/// <summary>How touches become steering, dragging and taps. Lengths count in hundreds of canvas units.</summary>
public sealed class UserInputSettings : ConfigurationAsset
{
    /// <summary>Touches that begin on a button count too.</summary>
    public bool ignoreUI;

    /// <summary>0 for a thin ray, otherwise the radius of a ball that is thrown, in metres.</summary>
    public float tapRaycastRadius;
    public LayerMask tapRaycastLayerMask;

    public bool vizualizeJoystick;

    /// <summary>The smallest push is a full one.</summary>
    public bool normalizeJoystick = true;

    /// <summary>How far the finger moves for a full push.</summary>
    public float joystickSens = 0.75f;

    /// <summary>Smoothing time in seconds; 0 for none.</summary>
    public float joystickDamping;

    /// <summary>Smoothing time in seconds, and the most that a pinch zooms in one frame.</summary>
    public float dragDamping;

    /// <summary>The longest drag in one frame.</summary>
    public float dragMaxMagnitude = 100;
}
