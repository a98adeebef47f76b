using System.Globalization;
using System.Text;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Spare.Interface.Counters;

/// <summary>Shows counters: time that runs out, such as that of a boost, or steps that are done. Running counters are
/// saved and go on after the next start of the game.</summary>
public sealed class UICounterManager : UIElement
{
    public enum CountType
    {
        /// <summary>Time passes only while the game runs.</summary>
        realtime = 0,

        /// <summary>Time also passes while the game is closed.</summary>
        timestamp = 1,

        /// <summary>The counter changes only through <see cref="ManualCountTimer"/>.</summary>
        manual = 2,
    }

    public sealed class CounterData
    {
        public bool timerActivated { get; internal set; }

        /// <summary>Name that the player reads and that identifies the counter in the save. It must contain neither "+"
        /// nor "/".</summary>
        public required string timerName;
        public Sprite? timerIcon;
        public Sprite? timerBackground;
        public CountType timerCountType;

        /// <summary>Seconds that the counter runs, or the number of its steps.</summary>
        public float timeTotal;

        /// <summary>Seconds left, or the number of steps done.</summary>
        public float timeEstimated;
        public string timeStamp = "";

        public Action<float>? onTimerTick;
        public Action? onTimerComplete;
    }

    const string Key = "UICounters";
    const float Scale = 0.9f;
    const float PopInSeconds = 0.35f;

    static bool countersEnabled;

    public required LayoutGroup timersLayout;

    /// <summary>Template of a counter's view. Its object carries a <see cref="UICounter"/>.</summary>
    public required Template timerTemplate;
    public List<CounterData> timersData = [];

    public readonly List<UICounter> timers = [];

    static UICounterManager() => ProcessState.OnReset(() => countersEnabled = false);

    protected override void Update()
    {
        if (!countersEnabled)
            return;
        for (int i = 0; i < timersData.Count; i++)
            if (timersData[i] is { timerActivated: true, timerCountType: not CountType.manual } counter)
            {
                Change(counter, -GameTime.unscaledDeltaTime);
                if (counter.timeEstimated <= 0)
                    FinishTimer(counter);
            }
    }

    protected override void OnDestroy() => User.GetData().onDataSaved -= Save;

    /// <summary>Restarts the counters that ran when the game was closed. Before this call no counter runs.</summary>
    public void InitializeTimer()
    {
        countersEnabled = true;
        foreach (string record in Preferences.GetText(Key).Split('/', StringSplitOptions.RemoveEmptyEntries))
            Restore(record);
        User.GetData().onDataSaved += Save;
    }

    public void RunTimer(string timerName, float? timeEstimated = null)
    {
        if (Find(timerName) is not { } counter)
        {
            Log.Warning($"There is no counter \"{timerName}\" to start", this);
            return;
        }
        counter.timeEstimated = timeEstimated ?? counter.timeTotal;
        RunTimer(counter);
    }

    public void RunTimer(CounterData timerData)
    {
        var view = timerTemplate.Spawn(timersLayout.transform).Get<UICounter>()!;
        view.transform.LocalScale = default;
        view.transform.TweenScale(Scale, PopInSeconds).SetEase(Ease.OutBack);
        view.FillTimer(timerData);
        timerData.timerActivated = true;
        timers.Add(view);
    }

    /// <summary>Subtracts <paramref name="count"/> from a running counter. A counter of steps is raised by negative
    /// values and ends when it reaches its total.</summary>
    public void ManualCountTimer(float count, int index)
    {
        if (index < 0 || index >= timersData.Count || !timersData[index].timerActivated)
            return;
        Log.Message($"The counter \"{timersData[index].timerName}\" changes by {-count}");
        Change(timersData[index], -count);
        if (timersData[index].timeEstimated >= timersData[index].timeTotal)
            FinishTimer(timersData[index]);
    }

    public void FinishTimer(CounterData timer)
    {
        timer.timerActivated = false;
        timer.timeEstimated = 0;
        timer.onTimerComplete?.Invoke();
        if (timers.Find(view => view.timerData == timer) is not { } shown)
            return;
        Tweening.KillOf(shown.transform);
        timers.Remove(shown);
        shown.sceneObject.Destroy();
    }

    public void FinishAllActiveTimers()
    {
        foreach (var counter in timersData)
            if (counter.timerActivated)
                FinishTimer(counter);
    }

    static void Change(CounterData counter, float by)
    {
        counter.timeEstimated += by;
        counter.onTimerTick?.Invoke(counter.timeEstimated);
    }

    /// <summary>Restarts a saved counter. Its record, such as "chest+90+1767225600", holds the name, the seconds left
    /// and the time of the save.</summary>
    void Restore(string record)
    {
        if (record.Split('+') is not [var name, var left, var stamp]
            || !float.TryParse(
                left,
                NumberStyles.Float,
                CultureInfo.InvariantCulture,
                out float seconds) || !float.IsFinite(seconds) || Find(name) is not { } counter)
        {
            Log.Warning($"The save names a counter that the game doesn't know, so it is left out: {record}", this);
            return;
        }
        if (counter.timerCountType == CountType.timestamp)
            seconds = MathF.Max(0, seconds - StringUtilities.SecondsPassedFromTimestamp(stamp));
        counter.timeStamp = stamp;
        counter.timeEstimated = seconds;
        RunTimer(counter);
    }

    void Save()
    {
        var records = new StringBuilder();
        foreach (var counter in timersData)
            if (counter.timerActivated)
                records.Append(CultureInfo.InvariantCulture,
                    $"{counter.timerName}+{(int)counter.timeEstimated}+{StringUtilities.GetTimestampString()}/");
        Preferences.Set(Key, records.ToString());
    }

    CounterData? Find(string name) => timersData.Find(counter => counter.timerName == name);
}
