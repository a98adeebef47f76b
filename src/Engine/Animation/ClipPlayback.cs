using Dunefall.Engine.Models;

namespace Dunefall.Engine.Animation;

/// <summary>A clip that plays in place of an animator's states. A looping clip continues until it is stopped.</summary>
public sealed class ClipPlayback
{
    readonly LayerPlayer layer;
    readonly AnimatorState state;
    readonly float fade;

    public AnimationClip Clip { get; }

    /// <summary>Seconds since the clip began. They go on counting while it fades out, and are 0 afterwards.</summary>
    public float Time => (float)(layer.SecondsOf(state) ?? 0);
    public bool IsPlaying => layer.Goal == state;

    internal ClipPlayback(LayerPlayer layer, AnimationClip clip, float fade)
    {
        this.layer = layer;
        this.fade = fade;
        Clip = clip;
        state = new AnimatorState(clip.Name, new Motion(clip))
        {
            transitions = clip.IsLooping ? [] : [new("") { seconds = fade }]
        };
        layer.Begin(state, fade);
    }

    public void Stop()
    {
        if (IsPlaying)
            layer.Begin(layer.Find("")!, fade);
    }
}
