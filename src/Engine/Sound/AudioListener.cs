using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Sound;

/// The player's ear. It sits at the hero's chest, not at the camera, so that what is near the hero is loud.
public sealed class AudioListener : Component
{
    static readonly List<AudioListener> all = [];

    static AudioListener() => ProcessState.OnReset(all.Clear);

    /// Where the newest ear is; without one, sounds are heard as if they were near.
    public static Vector3? Position => all.Count > 0 ? all[^1].transform.Position : null;

    protected override void OnEnable() => all.Add(this);

    protected override void OnDisable() => all.Remove(this);
}
