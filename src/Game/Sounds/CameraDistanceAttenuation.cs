namespace Dunefall.Game.Sounds;

/// For things of the world.
public sealed class CameraDistanceAttenuation() : CameraAttenuation("World Camera");
