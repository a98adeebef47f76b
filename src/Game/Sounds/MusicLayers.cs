using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Sounds;

/// <summary>Adds an instrument to the village's tunes for each level of the Tree of Life. All instruments play silently
/// from the first bar on, so that each is in time when it joins. This component sits beside the
/// <see cref="LocationMusic"/>.</summary>
public sealed class MusicLayers : Component
{
    const float SecondsToJoin = 4;
    const int FramesBetweenChecks = 30;

    LocationMusic Music => field ??= Get<LocationMusic>()!;
    float[] heard = [];
    int treeLevel;

    /// <summary>Returns the level of the tree, which is also the number of instruments that can be heard.</summary>
    public required Func<int> level;

    public required AudioSource[] layers;

    /// <summary>The instruments of each tune in the order in which they join, by the clip that begins the tune. Tunes
    /// that aren't listed are played without them.</summary>
    public Dictionary<AudioClip, AudioClip[]> parts = [];

    protected override void OnCreate()
    {
        heard = new float[layers.Length];
        Music.onMusicStarted += Begin;
        Music.onMusicEnded += End;
    }

    protected override void LateUpdate()
    {
        if (TimeStaticService.RateLimiter(FramesBetweenChecks))
            treeLevel = level();
        float step = GameTime.deltaTime / SecondsToJoin;
        for (int i = 0; i < layers.Length; i++)
        {
            heard[i] = Math.Clamp(heard[i] + (i < treeLevel ? step : -step), 0, 1);
            layers[i].volume = Music.musicSource.volume * heard[i];
        }
    }

    void Begin()
    {
        End();
        if (Music.musicSource.clip is not { } tune || !parts.TryGetValue(tune, out var joining))
            return;
        for (int i = 0; i < layers.Length; i++)
        {
            layers[i].clip = joining[i];
            layers[i].Play();
        }
    }

    void End()
    {
        foreach (var layer in layers)
            layer.Stop();
    }
}
