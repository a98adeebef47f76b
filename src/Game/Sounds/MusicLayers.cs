using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Sounds;

/// The village's tune gains an instrument with each level of the Tree of Life. All of them play from the first bar on, so
/// that whoever joins is in time. It sits beside the <see cref="LocationMusic"/>.
public sealed class MusicLayers : Component
{
    const float SecondsToJoin = 4;
    const int FramesBetween = 30;

    LocationMusic music = null!;
    float[] heard = [];
    int treeLevel;

    /// The tree's, as many as there are instruments.
    public required Func<int> level;

    /// In the order in which they join.
    public required AudioSource[] layers;

    protected override void OnCreate()
    {
        heard = new float[layers.Length];
        music = Get<LocationMusic>()!;
        music.onMusicStarted += Begin;
    }

    protected override void LateUpdate()
    {
        if (TimeStaticService.RateLimiter(FramesBetween))
            treeLevel = level();
        float step = GameTime.deltaTime / SecondsToJoin;
        for (int i = 0; i < layers.Length; i++)
        {
            heard[i] = Math.Clamp(heard[i] + (i < treeLevel ? step : -step), 0, 1);
            layers[i].volume = music.musicSource.volume * heard[i];
        }
    }

    void Begin()
    {
        foreach (var layer in layers)
            if (music.musicSource.clip == music.defaultMusicClip)
                layer.Play();
            else
                layer.Stop();
    }
}
