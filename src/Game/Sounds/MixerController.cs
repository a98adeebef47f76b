using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Lets a story make the music gradually duller or clearer.</summary>
public sealed class MixerController : Component
{
    const string Parameter = "MusicLowpass";

    /// <summary>Mutes everything in the music above <paramref name="value"/> hertz. The change takes
    /// <paramref name="duration"/> seconds.</summary>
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
