using System;
using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Fishing;

/// <summary>A place at the water. While somebody stands there the ring is shown; taking all its zones catches a fish,
/// and the next one comes.</summary>
public sealed class FishingSpot : Component
{
    const float FailSeconds = 0.4f;
    const float SecondsToNextFish = 1.2f;

    public required CatchCircle circle;

    /// <summary>The whole screen of the ring, and where on it one taps.</summary>
    public required SceneObject screen;
    public required Button button;

    public event Action? onHit;
    public event Action? onMiss;
    public event Action? onCaught;

    protected override void OnCreate() => button.onClick += Tap;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.isTrigger || other.sceneObject.tag != "Player")
            return;
        screen.SetActive(true);
        Begin();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!other.isTrigger && other.sceneObject.tag == "Player")
            Stop();
    }

    protected override void OnDisable() => Stop();

    protected override void OnDestroy() => button.onClick -= Tap;

    void Tap()
    {
        if (circle.zones.AllZones.Count == 0)
            return;
        if (!circle.CheckArrow())
        {
            circle.FailTap(FailSeconds);
            onMiss?.Invoke();
            return;
        }
        circle.SuccessTap();
        onHit?.Invoke();
        if (circle.zones.AllZones.Count > 0)
            return;
        StartRoutine(NextFish());
        // It may have been the last one.
        onCaught?.Invoke();
    }

    void Stop()
    {
        StopAllRoutines();
        screen.SetActive(false);
    }

    void Begin()
    {
        circle.RemoveZones();
        circle.SpawnZones();
    }

    IEnumerator<Wait> NextFish()
    {
        yield return Wait.Seconds(SecondsToNextFish);
        Begin();
    }
}
