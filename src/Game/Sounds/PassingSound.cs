using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays a sound on an object of its own, which is destroyed when the sound is over. The sound goes on even if
/// the object that caused it is destroyed.</summary>
public sealed class PassingSound : Component
{
    AudioSource source = null!;

    public static AudioSource Play(AudioClip clip, Vector3 at, float volume = 1, float pitch = 1,
        float spatialBlend = 1, AudioGroup group = AudioGroup.Sfx, string name = "Sound")
    {
        var source =
            new AudioSource { clip = clip, volume = volume, pitch = pitch, spatialBlend = spatialBlend, group = group };
        SceneManager.Active.Add(new SceneObject(name, at) { source, new PassingSound { source = source } });
        source.Play();
        return source;
    }

    protected override void Update()
    {
        if (!source.isPlaying)
            sceneObject.Destroy();
    }
}
