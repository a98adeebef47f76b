using Dunefall.Engine.Animation;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Motion.Playing;

/// <summary>Raises events at certain points of an animation's cycle and at its end. Don't place an event right at the
/// beginning, because the first frame of each new cycle skips the events before it.</summary>
public sealed class AnimationEventBar
{
    public sealed class CustomEvent
    {
        public string Name = "Default Event";

        /// <summary>Point of the cycle, from 0 to 1. For a clip that plays without the animator's controller, it is in
        /// seconds.</summary>
        public float NormalizedPosition;
        public Action? Event;

        public void Invoke() => Event?.Invoke();
    }

    enum Source { None, State, Tag, Playable }

    TickService? ticks;
    Source source;
    Animator animator = null!;
    ClipPlayback playback = null!;
    string name = "";
    int layer;
    int loops;
    float lastTime;

    public List<CustomEvent> events = [];

    public event Action? OnEndLoop;

    public void ListenEventsFromAnimatorState(Animator animator, string stateName, int layer) =>
        Listen(Source.State, animator, stateName, layer);
    public void ListenEventsFromAnimatorTag(Animator animator, string tag, int layer) =>
        Listen(Source.Tag, animator, tag, layer);

    public void ListenEventsFromPlayable(ClipPlayback playback)
    {
        this.playback = playback;
        Listen(Source.Playable, animator, "", 0);
    }

    public void StopListen()
    {
        ticks?.onUpdate -= Look;
        source = Source.None;
    }

    public void UpdateAnimatorState(Animator animator, string stateName, int layer)
    {
        if (animator.IsAnimationPlaying(stateName, layer))
            Update((animator.Current(layer).Name == stateName ? animator.Current(layer) : animator.Next(layer))
                .NormalisedTime);
    }

    public void UpdateAnimatorTag(Animator animator, string tagName, int layer)
    {
        if (animator.IsAnimationPlayingTag(tagName, layer))
            Update((animator.Current(layer).Tag == tagName ? animator.Current(layer) : animator.Next(layer))
                .NormalisedTime);
    }

    public void Update(float normalizedTime)
    {
        if (normalizedTime <= 1)
            loops = 0;
        foreach (var one in events)
            if (lastTime <= one.NormalizedPosition + loops && one.NormalizedPosition + loops <= normalizedTime)
                one.Invoke();
        bool hasEnded = normalizedTime >= loops + 1;
        lastTime = normalizedTime;
        if (normalizedTime > 1)
            loops = (int)normalizedTime;
        if (hasEnded)
            OnEndLoop?.Invoke();
    }

    public void AddEvent(float position) => events.Add(new CustomEvent { NormalizedPosition = position });
    public void SetPosition(int index, float position) => events[index].NormalizedPosition = position;

    public void RemoveEvent(int index)
    {
        if (index < events.Count)
            events.RemoveAt(index);
    }

    void Listen(Source from, Animator animator, string name, int layer)
    {
        StopListen();
        source = from;
        this.animator = animator;
        this.name = name;
        this.layer = layer;
        ticks = TickService.instance;
        ticks.onUpdate += Look;
        Look();
    }

    void Look()
    {
        if (source == Source.State)
            UpdateAnimatorState(animator, name, layer);
        else if (source == Source.Tag)
            UpdateAnimatorTag(animator, name, layer);
        else if (source == Source.Playable)
            Update(playback.Time);
    }
}
