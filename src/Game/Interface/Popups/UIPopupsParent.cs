using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Shows its child windows when their turn comes, one at a time. Tells others when there is nothing left to
/// see.</summary>
public sealed class UIPopupsParent : Component
{
    readonly List<UIElement> popups = [];
    float expectedOpenPopupTime;

    /// <summary>Raised when all windows have closed. The listeners are then removed.</summary>
    public event Action? onWaitForAllPopupsToCloseCallback;

    protected override void OnCreate()
    {
        foreach (var child in transform.Children)
            if (child.Get<UIElement>() is { } popup)
                popups.Add(popup);
    }

    /// <summary>Queues a window that closes by itself. <paramref name="action"/> opens it when its turn
    /// comes.</summary>
    public void Show<T>(Action<T>? action) where T : UIElement
    {
        if (popups.Find(static p => p is T) is T popup)
            Spotlight.Await(new Act(Rank.News)
            {
                begin = () => action?.Invoke(popup), isOn = () => popup.sceneObject.ActiveSelf,
            });
        else
            Log.Error($"not found popup {typeof(T).Name}. It isn't opened.", this);
    }

    /// <summary>Announces a window that will open within this many seconds. Until then
    /// <see cref="WaitForAllPopupsToClose"/> keeps waiting.</summary>
    public void ExpectedToOpenPopup(float expectedTime = 1)
    {
        expectedOpenPopupTime = MathF.Max(expectedOpenPopupTime, expectedTime);
        Spotlight.Expect(expectedTime);
    }

    /// <summary>Calls back when no window is open or about to open, which may be at once.</summary>
    public void WaitForAllPopupsToClose(Action? callback)
    {
        if (IsQuiet)
            callback?.Invoke();
        else
            onWaitForAllPopupsToCloseCallback += callback;
    }

    bool IsQuiet => expectedOpenPopupTime <= 0 && Spotlight.IsFree;

    protected override void LateUpdate()
    {
        if (expectedOpenPopupTime > 0)
            expectedOpenPopupTime -= GameTime.deltaTime;
        if (onWaitForAllPopupsToCloseCallback is not { } waiting || !IsQuiet)
            return;
        onWaitForAllPopupsToCloseCallback = null;
        waiting();
    }
}
