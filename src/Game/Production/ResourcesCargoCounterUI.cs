using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Production;

/// <summary>Shows how full a pile is, such as "3/10", beside a picture of its item.</summary>
public sealed class ResourcesCargoCounterUI : Component
{
    float timerUpdateCounter;
    (int count, int capacity) shown = (-1, -1);

    public required ResourcesCargo resourcesCargo;
    public required Label counterLabel;
    public required Image icon;

    /// <summary>Seconds between two updates.</summary>
    public float delayUpdateCounter = 0.2f;

    protected override void OnCreate()
    {
        resourcesCargo.onCapacityChanged += UpdateCounter;
        resourcesCargo.onElementRemoved += UpdateCounter;
        resourcesCargo.onResourceAdded += UpdateCounter;
    }

    protected override void OnStart() => icon.sprite = resourcesCargo.cargoResourceType?.icon;

    protected override void Update()
    {
        timerUpdateCounter += GameTime.deltaTime;
        if (timerUpdateCounter < delayUpdateCounter)
            return;
        timerUpdateCounter = 0;
        UpdateCounter();
    }

    public void UpdateCounter()
    {
        var now = (resourcesCargo.count, resourcesCargo.capacity);
        if (now == shown)
            return;
        shown = now;
        counterLabel.text = $"{now.count}/{now.capacity}";
    }
}
