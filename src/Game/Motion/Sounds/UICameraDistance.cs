namespace Dunefall.Game.Motion.Sounds;

/// For things of the interface.
public sealed class UICameraDistance() : CameraAttenuation("UICamera");
