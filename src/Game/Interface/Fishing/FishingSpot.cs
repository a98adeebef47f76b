using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface.Fishing;

/// <summary>A place at the water where the hero can fish. The ring is shown while he stands there. When all its zones
/// are taken, a fish is caught and the next one comes.</summary>
public sealed class FishingSpot : Component
{
    const float FailSeconds = 0.4f;
    const float SecondsToNextFish = 1.2f;

    public required CatchCircle circle;

    /// <summary>The screen that shows the ring.</summary>
    public required SceneObject screen;
    /// <summary>The area of the screen that takes the player's taps.</summary>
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
        // Raised last, because a listener may close the spot after the last fish, which also ends the routine above.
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
