using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production;

/// <summary>Makes a machine's tray shake and rattle while the machine works.</summary>
public sealed class SandFactoryView : Component
{
    const float SecondsToRest = 0.2f;

    Vector3 rest;
    Tween? _tween;

    public required Transform tray;

    /// <summary>Distance in metres that the tray moves to each side.</summary>
    public Vector3 swing = new(0, 0, 0.05f);

    /// <summary>Number of times per second that the tray moves to one side and back.</summary>
    public float animSpeed = 2;
    public AudioSource? workingSound;
    public AudioSource? startSound;
    public AudioSource? stopSound;

    protected override void OnStart()
    {
        rest = tray.LocalPosition;
        if (!FindResourceFactory(out var factory))
            return;
        factory.onCraftStarted += () => SetAnimation(true);
        factory.onCraftCompleted += () => SetAnimation(false);
    }

    public void SetAnimation(bool state)
    {
        _tween?.Kill();
        if (state)
        {
            _tween = Tweening.Virtual(-1, 1, 0.5f / animSpeed, v => tray.LocalPosition = rest + v * swing, tray)
                .SetEase(Ease.InOutSine).SetLoops(-1, LoopMode.Yoyo);
            startSound?.Play();
            workingSound?.Play();
        }
        else
        {
            _tween = tray.TweenLocalMove(rest, SecondsToRest);
            stopSound?.Play();
            workingSound?.Stop();
        }
    }

    bool FindResourceFactory([NotNullWhen(true)] out ResourcesFactory? factory)
    {
        factory = GetInParents<FactoryBase>(includeInactive: true)
            ?.GetInChildren<ResourcesFactory>(includeInactive: true);
        if (factory is null)
            Log.Error("The factory is missing", this);
        return factory is not null;
    }
}
