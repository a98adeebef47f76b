namespace Dunefall.Game.Sounds;

/// <summary>Adjusts the volume of a part of the interface to its distance from the interface's camera.</summary>
public sealed class UICameraDistance() : CameraAttenuation("UICamera");
