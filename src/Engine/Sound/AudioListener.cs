using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Sound;

/// <summary>The player's ear. It sits at the hero's chest, not at the camera, so that what is near the hero is
/// loud.</summary>
public sealed class AudioListener : Listed<AudioListener>
{
    /// <summary>Where the newest ear is; without one, sounds are heard as if they were near.</summary>
    public static Vector3? Position => All is [.., var newest] ? newest.transform.Position : null;
}
