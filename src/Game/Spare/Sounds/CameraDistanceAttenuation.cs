using Dunefall.Game.Sounds;

namespace Dunefall.Game.Spare.Sounds;

/// <summary>Adjusts the volume of an object in the world to its distance from the world's camera.</summary>
public sealed class CameraDistanceAttenuation() : CameraAttenuation("World Camera");
