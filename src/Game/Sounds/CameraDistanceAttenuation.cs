namespace Dunefall.Game.Sounds;

/// <summary>For things of the world.</summary>
public sealed class CameraDistanceAttenuation() : CameraAttenuation("World Camera");
