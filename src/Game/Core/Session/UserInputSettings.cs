using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Session;

/// <summary>Decides how touches become steering, drags and taps. Lengths are in hundreds of canvas units.</summary>
public sealed class UserInputSettings : ConfigurationAsset
{
    /// <summary>Also accepts touches that begin on a button.</summary>
    public bool ignoreUI;

    /// <summary>Radius in metres of the sphere that a tap throws into the world to find an object. 0 throws a thin
    /// ray.</summary>
    public float tapRaycastRadius;
    public LayerMask tapRaycastLayerMask;

    public bool vizualizeJoystick;

    /// <summary>Treats even the smallest movement of the joystick as a full push.</summary>
    public bool normalizeJoystick = true;

    /// <summary>How far the finger moves for a full push.</summary>
    public float joystickSens = 0.75f;

    /// <summary>Seconds over which steering is smoothed, or 0 for none.</summary>
    public float joystickDamping;

    /// <summary>Seconds over which drags are smoothed, or 0 for none. A pinch can't zoom further than this number in
    /// one frame.</summary>
    public float dragDamping;

    /// <summary>The longest drag that counts in one frame.</summary>
    public float dragMaxMagnitude = 100;
}
