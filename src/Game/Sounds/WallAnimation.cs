using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays the sounds of a wall that is being built: a knock, a creak and dust for each piece, and a heavy thud
/// at the end.</summary>
public sealed class WallAnimation : Component
{
    public AudioClip[] audioClipsArray1 = [];
    public AudioClip[] audioClipsArray2 = [];
    public AudioClip[] audioClipsArray3 = [];
    public AudioClip[] FinalAudioClips = [];
    public AudioGroup mixerGroup = AudioGroup.Sfx;
    public float spatialBlend = 0.7f;
    public float minVolume = 0.7f;
    public float maxVolume = 1;
    public float minPitch = 0.85f;
    public float maxPitch = 1.1f;

    public void PlayRandomSounds()
    {
        Play(audioClipsArray1);
        Play(audioClipsArray2);
        Play(audioClipsArray3);
    }

    public void PlayWallSetFinal() => Play(FinalAudioClips);

    void Play(AudioClip[] clips)
    {
        if (clips.PickOther() is { } clip)
            PassingSound.Play(clip, transform.Position, GameRandom.Range(minVolume, maxVolume),
                GameRandom.Range(minPitch, maxPitch), spatialBlend, mixerGroup);
        else
            Log.Warning("The wall has no sounds, so it moves in silence", this);
    }
}
