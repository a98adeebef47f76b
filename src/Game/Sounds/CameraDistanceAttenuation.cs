namespace Dunefall.Game.Sounds;

/// <summary>Adjusts the volume of an object in the world to its distance from the world's camera. Not used by the
/// village yet.</summary>
public sealed class CameraDistanceAttenuation() : CameraAttenuation("World Camera");
