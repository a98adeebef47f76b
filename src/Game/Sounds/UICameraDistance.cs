namespace Dunefall.Game.Sounds;

/// <summary>For things of the interface.</summary>
public sealed class UICameraDistance() : CameraAttenuation("UICamera");
