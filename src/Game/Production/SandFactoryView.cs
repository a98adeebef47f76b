using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production;

/// <summary>Moves a machine's belt, and lets it rattle, while the machine works.</summary>
public sealed class SandFactoryView : Component
{
    Vector3 start;

    /// <summary>Share of the way to the next slat that the belt has moved.</summary>
    float offset;
    Tween? tween;

    /// <summary>The slats of the belt. They all look the same, so the belt seems endless although it jumps back
    /// whenever it has moved from one slat to the next.</summary>
    public required Transform belt;

    /// <summary>Way from one slat to the next, in metres.</summary>
    public required Vector3 slat;

    /// <summary>Speed of the belt in metres per second.</summary>
    public float animSpeed = 0.5f;
    public AudioSource? workingSound;
    public AudioSource? startSound;
    public AudioSource? stopSound;

    protected override void OnStart()
    {
        start = belt.LocalPosition;
        if (!FindResourceFactory(out var factory))
            return;
        factory.onCraftStarted += () => SetAnimation(true);
        factory.onCraftCompleted += () => SetAnimation(false);
    }

    public void SetAnimation(bool state)
    {
        tween?.Kill();
        if (state)
        {
            tween = Tweening.Virtual(offset, offset + 1, slat.Length() / animSpeed, Move, belt).SetEase(Ease.Linear)
                .SetLoops(-1);
            startSound?.Play();
            workingSound?.Play();
        }
        else
        {
            stopSound?.Play();
            workingSound?.Stop();
        }
    }

    void Move(float slats)
    {
        offset = slats % 1;
        belt.LocalPosition = start + offset * slat;
    }

    bool FindResourceFactory([NotNullWhen(true)] out ResourcesFactory? factory)
    {
        factory = GetInParents<FactoryBase>(includeInactive: true)
            ?.GetInChildren<ResourcesFactory>(includeInactive: true);
        if (factory is null)
            Log.Error("There is no factory here whose work could be shown", this);
        return factory is not null;
    }
}
