using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface.Screens;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Shows its child windows one at a time, and only while no other window is open and the player isn't asked
/// for a rating. Tells others when all of them have closed.</summary>
public sealed class UIPopupsParent : Component
{
    readonly List<UIElement> popups = [];
    readonly Queue<(Action open, Func<bool>? makeRoom)> showCallbacks = [];
    float expectedOpenPopupTime;

    /// <summary>Raised when all windows have closed. The listeners are then removed.</summary>
    public event Action? onWaitForAllPopupsToCloseCallback;

    protected override void OnCreate()
    {
        foreach (var child in transform.Children)
            if (child.Get<UIElement>() is { } popup)
                popups.Add(popup);
    }

    /// <summary>Queues a window. <paramref name="action"/> opens it when its turn comes. <paramref name="makeRoom"/> is
    /// then called in every frame until it returns true, because the window's place is free.</summary>
    public void Show<T>(Action<T>? action, Func<bool>? makeRoom = null) where T : UIElement
    {
        if (popups.Find(static p => p is T) is T popup)
            showCallbacks.Enqueue((() => action?.Invoke(popup), makeRoom));
        else
            Log.Error($"not found popup {typeof(T).Name}. It isn't opened.", this);
    }

    /// <summary>Announces a window that will open within this many seconds. Until then
    /// <see cref="WaitForAllPopupsToClose"/> keeps waiting.</summary>
    public void ExpectedToOpenPopup(float expectedTime = 1) =>
        expectedOpenPopupTime = MathF.Max(expectedOpenPopupTime, expectedTime);

    /// <summary>Calls back when no window is open or about to open, which may be at once.</summary>
    public void WaitForAllPopupsToClose(Action? callback)
    {
        if (IsQuiet)
            callback?.Invoke();
        else
            onWaitForAllPopupsToCloseCallback += callback;
    }

    /// <summary>True while a window is open or waits for its turn.</summary>
    public bool HasNews => showCallbacks.Count > 0 || IsAnyOpen;

    bool IsAnyOpen => popups.Exists(static p => p.sceneObject.ActiveSelf);

    /// <summary>True while the question for a rating lies where the news would be.</summary>
    static bool IsAsked => UIManager.GetModule<UIRateUs>() is { IsShowed: true };

    bool IsQuiet =>
        expectedOpenPopupTime <= 0 && !HasNews && !IsAsked && !QuietMoment.IsWatching && !CameraHandler.IsAway;

    protected override void LateUpdate()
    {
        if (showCallbacks.Count > 0 && !IsAnyOpen && !IsAsked && !QuietMoment.IsReading && !QuietMoment.IsWatching
                && showCallbacks.Peek().makeRoom?.Invoke() != false)
            showCallbacks.Dequeue().open();
        if (expectedOpenPopupTime > 0)
            expectedOpenPopupTime -= GameTime.deltaTime;
        if (onWaitForAllPopupsToCloseCallback is not { } waiting || !IsQuiet)
            return;
        onWaitForAllPopupsToCloseCallback = null;
        waiting();
    }
}
