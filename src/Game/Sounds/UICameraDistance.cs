namespace Dunefall.Game.Sounds;

/// For things of the interface.
public sealed class UICameraDistance() : CameraAttenuation("UICamera");
