using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Timing;
using static Dunefall.Game.Spare.Interface.Counters.UICounterManager;

namespace Dunefall.Game.Spare.Interface.Counters;

/// <summary>Shows a counter as a clock ("02:05") or as steps ("LVL 3/5").</summary>
public sealed class UICounter : Component
{
    public required Image timerIcon;
    public required Label timerNameText;
    public required Label timerTimeText;

    public CounterData? timerData { get; private set; }

    protected override void OnDestroy()
    {
        if (timerData is not null)
            timerData.onTimerTick -= Tell;
    }

    public void FillTimer(CounterData data)
    {
        timerData = data;
        timerIcon.sprite = data.timerIcon;
        timerNameText.text = data.timerName;
        data.onTimerTick += Tell;
        Tell(data.timeEstimated);
    }

    /// <summary>Writes the steps that are done, or the minutes and seconds left. Hours aren't shown.</summary>
    void Tell(float value) => timerTimeText.text = timerData!.timerCountType == CountType.manual
        ? string.Create(CultureInfo.InvariantCulture, $"LVL {value}/{timerData.timeTotal}")
        : TimeStaticService.FormatClock((int)Math.Max(0, value) % 3600);
}
