namespace Dunefall.Game.Core.Data;

/// <summary>Carries messages between the components of one object: signals, which have a name, and events, which are
/// told apart by the class of their value. A component that subscribes also has to unsubscribe.</summary>
public sealed class EventBus : Component
{
    readonly Dictionary<string, Action?> eventsDict = [];
    readonly Dictionary<Type, Delegate?> eventsDictTyped = [];

    public void SignalSubscribe(string name, Action callback) =>
        eventsDict[name] = eventsDict.GetValueOrDefault(name) + callback;

    public void SignalUnsubscribe(string name, Action callback)
    {
        if (eventsDict.TryGetValue(name, out var callbacks))
            eventsDict[name] = callbacks - callback;
    }

    public void SignalInvoke(string name) => eventsDict.GetValueOrDefault(name)?.Invoke();

    public void EventSubscribe<T>(Action<T> callback) => eventsDictTyped[typeof(T)] = Callbacks<T>() + callback;

    public void EventUnsubscribe<T>(Action<T> callback)
    {
        if (Callbacks<T>() is { } callbacks)
            eventsDictTyped[typeof(T)] = callbacks - callback;
    }

    /// <summary>Calls the subscribers of exactly this class, not those of a base class.</summary>
    public void EventInvoke<T>(T value) => Callbacks<T>()?.Invoke(value);

    Action<T>? Callbacks<T>() => (Action<T>?)eventsDictTyped.GetValueOrDefault(typeof(T));
}
