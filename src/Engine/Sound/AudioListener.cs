namespace Dunefall.Engine.Sound;

/// <summary>The player's ear. It sits at the hero's chest rather than at the camera, so that
/// sounds near the hero are loud.</summary>
public sealed class AudioListener : Listed<AudioListener>
{
    /// <summary>Position of the newest listener; null if there is none, and then distance doesn't matter.</summary>
    public static Vector3? Position => All is [.., var newest] ? newest.transform.Position : null;
}
