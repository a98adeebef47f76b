using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Dims the music's highs as slowly as a story wants it.</summary>
public sealed class MixerController : Component
{
    const string Parameter = "MusicLowpass";

    /// <summary>In hertz.</summary>
    public void SetMusicLowpass(float value, float duration) =>
        StartRoutine(Glide(AudioMixer.Get(Parameter), value, duration));

    static IEnumerator<Wait> Glide(float from, float to, float duration)
    {
        for (float passed = 0; passed < duration;)
        {
            passed += GameTime.deltaTime;
            AudioMixer.Set(Parameter, float.Lerp(from, to, Math.Min(passed / duration, 1)));
            yield return Wait.Frame;
        }
        AudioMixer.Set(Parameter, to);
    }
}
