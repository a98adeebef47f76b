using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface;

/// <summary>Lets the player use the buttons of a screen with keys or a gamepad. Arrows choose the next button or
/// scroll the list, Enter presses, Escape leaves. Meanwhile keys don't steer the hero. If several windows are open, the
/// newest one has the keys, and its canvas lies in front.</summary>
public sealed class KeyFocus : Component
{
    /// <summary>How far a stick has to be pushed to count as an arrow, from 0 to 1.</summary>
    const float MinPush = 0.5f;
    const float SecondsToRepeat = 0.4f;
    const float SecondsBetweenRepeats = 0.15f;

    /// <summary>A button lies in the direction of an arrow if it is at most this many
    /// times as far to the side as ahead.</summary>
    const float MaxSideways = 4;

    /// <summary>Seconds after a screen has opened or begun to close in which touches and key presses are ignored. A
    /// thumb that steers the hero must not press a button of the window that opens below it, and a player who taps a
    /// window's cross twice must not press what lay behind the window.</summary>
    const float SecondsWithoutTouches = 1 / 3f;

    static readonly List<KeyFocus> waiting = [];
    static double touchesCountFrom;
    static double repeatsCountFrom;

    readonly List<ITouchable> buttons = [];
    Component? chosen;
    SceneObject? mark;
    double nextMove;
    double lastFree;
    int takenInFrame;
    bool isClosing;
    bool isHeldDown;
    bool hasMoved;
    bool leadsOn;

    /// <summary>True while the part of the screen with the chosen button makes room for something else.</summary>
    bool isAway;

    /// <summary>True while arrows scroll the chosen list instead of leading past it.</summary>
    bool isInList;

    /// <summary>The mark around the chosen button or list. It is shown only while the player uses keys.</summary>
    public Template? frame;

    /// <summary>Takes the keys only when <see cref="Take"/> is called, for buttons that are there while the
    /// hero walks. Keys steer the hero again as soon as the player uses a finger or the mouse, or holds an
    /// arrow that leads to no further button.</summary>
    public bool waitsForCall;

    /// <summary>Lets arrows lead to everything that a finger could press now, on any screen and in the world, instead
    /// of only to the buttons below this object. A list without buttons is then a single stop on the way, and Enter
    /// goes into it.</summary>
    public bool coversScreen;

    /// <summary>Returns the button to choose first, and again when the chosen one can't be pressed any more. If that
    /// button can't be pressed itself, a locked one stays chosen. If there is none, the first one that can be pressed
    /// is chosen. With <see cref="coversScreen"/>, it is the nearest one instead, but none unless the player has called
    /// the keys. If this returns null, <see cref="coversScreen"/> begins in the middle of the screen.</summary>
    public System.Func<Component?>? first;

    public event System.Action? onBack;
    public event System.Action? onPress;

    static KeyFocus() => ProcessState.OnReset(static () =>
    {
        waiting.Clear();
        touchesCountFrom = repeatsCountFrom = 0;
    });

    /// <summary>The component whose buttons arrows lead through now; null while keys steer the hero.</summary>
    public static KeyFocus? Owner => waiting.Count > 0 ? waiting[^1] : null;

    /// <summary>Tells whether a touch is ignored because a screen has just opened or closed, and the finger may still
    /// be on its way to what was there before. The touch of a player who taps the same place again is ignored a little
    /// longer, until the screen has been gone for a moment.</summary>
    internal static bool Ignores(Vector2 touch, Vector2 former) =>
        GameTime.unscaledTime < (Ui.IsDrag(former, touch) ? touchesCountFrom : repeatsCountFrom);

    /// <summary>True while a key press may still be meant for what was there before a screen has opened or
    /// closed.</summary>
    internal static bool IgnoresKeys => GameTime.unscaledTime < touchesCountFrom;

    /// <summary>The button that Enter presses. It can be locked for the moment.</summary>
    public Component? Chosen => chosen;

    internal bool IsWindow => !waitsForCall && !coversScreen;

    /// <summary>True while another screen is open over this one.</summary>
    public bool IsCovered => Owner is { } top && top != this && Ui.IsFree(top.transform) && waiting.Contains(this);

    public void Take()
    {
        waiting.Remove(this);
        waiting.Add(this);
        takenInFrame = GameTime.frameCount;
        hasMoved = false;
        Choose(null);
        WaitForPush();
    }

    public void Release()
    {
        waiting.Remove(this);
        Forget();
    }

    /// <summary>Presses the button that would be chosen first. Returns false if there
    /// is none or it can't be pressed.</summary>
    public bool PressFirst()
    {
        if (first?.Invoke() is not Button wanted || !CanPress(wanted))
            return false;
        wanted.Click();
        return true;
    }

    /// <summary>Acts as if the player had pressed Escape.</summary>
    public void GoBack() => onBack?.Invoke();

    /// <summary>Puts a frame around a thing. The rim of a raised button is part of it.</summary>
    public static void PutAround(Component thing, SceneObject frame)
    {
        var place = (RectTransform)frame.transform;
        place.SetParent(thing.transform, keepWorldPose: false);
        float rim = thing is Button button ? button.rim : 0;
        place.sizeDelta = new Vector2(0, rim);
        place.anchoredPosition = new Vector2(0, -rim / 2);
        // The frame lies behind the face of a button, but the rows of a list would cover it.
        place.SiblingIndex = thing is ScrollView ? int.MaxValue : 0;
    }

    protected override void OnEnable() => Open();

    protected override void OnDisable()
    {
        IgnoreTouches();
        Release();
    }

    protected override void Update()
    {
        bool isFree = Ui.IsFree(transform);
        if (isFree)
            lastFree = GameTime.unscaledTime;
        // A window may open again before it has quite faded away.
        if (isFree && isClosing && IsWindow)
            Open();
        isClosing = !isFree;
        // By the time another screen gives the keys back, different buttons may be on this one.
        if (Owner != this && coversScreen)
            Forget();
        // The key press that called this component must not lead away from it again.
        if (Owner != this || takenInFrame == GameTime.frameCount || Keys.writer is not null || !isFree)
            return;
        if (waitsForCall && !Keys.AreUsed)
        {
            Release();
            return;
        }
        bool isChoiceSeen = frame is null || mark is { IsDestroyed: false, ActiveSelf: true };
        if (Keys.WentDown(MenuKey.Back))
        {
            GoBack();
            return;
        }
        if (chosen != null && !CanPress(chosen!))
            Stay();
        if (chosen == null || !hasMoved && first?.Invoke() is { } wanted && wanted != chosen && CanPress(wanted))
            Choose(FindFirst());
        isChoiceSeen |= chosen == null;
        if (mark != null)
            mark!.SetActive(Keys.AreUsed && chosen != null);
        if (Keys.WentDown(MenuKey.Confirm) && isChoiceSeen)
            Press();
        if (isChoiceSeen)
            Walk(Keys.Arrows);
        else
            WaitForPush();
    }

    /// <summary>Puts a window that has just opened in front of everything else and gives it the keys.</summary>
    void Open()
    {
        isClosing = false;
        lastFree = GameTime.unscaledTime;
        IgnoreTouches();
        if (!waitsForCall)
            Take();
        if (!IsWindow)
            return;
        GetInParents<Canvas>()?.ComeToFront();
        foreach (var one in Canvas.All)
            if (one.staysOverWindows)
                one.ComeToFront();
    }

    /// <summary>Ignores touches for a moment, unless the buttons belong to no window. A window that fades away is
    /// locked from the beginning, so its time counts from there.</summary>
    void IgnoreTouches()
    {
        if (coversScreen)
            return;
        touchesCountFrom = Math.Max(touchesCountFrom, lastFree + SecondsWithoutTouches);
        repeatsCountFrom = GameTime.unscaledTime + SecondsWithoutTouches;
    }

    /// <summary>Ignores arrows that are held already. The player has to release them, or to
    /// go on holding them for a while.</summary>
    void WaitForPush()
    {
        isHeldDown = true;
        leadsOn = false;
        nextMove = GameTime.unscaledTime + SecondsToRepeat;
    }

    void Walk(Vector2 arrows)
    {
        if (arrows.Length() < MinPush)
        {
            isHeldDown = false;
            return;
        }
        if (isHeldDown && GameTime.unscaledTime < nextMove)
            return;
        var direction = System.MathF.Abs(arrows.X) > System.MathF.Abs(arrows.Y)
            ? new Vector2(System.MathF.Sign(arrows.X), 0) : new Vector2(0, System.MathF.Sign(arrows.Y));
        var next = FindNearest(chosen is null ? Middle : PlaceOf(chosen), direction);
        var list = coversScreen && chosen is ScrollView && !isInList ? null : chosen?.GetInParents<ScrollView>();
        bool staysInList = list is not null && next?.transform.IsBelow(list.transform) == true;
        bool isRolling = !staysInList && list?.RollOn(direction.Y) == true;
        // If the chosen button was scrolled out of sight, an arrow towards it returns to it first.
        if (isRolling || staysInList && list!.DirectionTo(chosen!.transform) * direction.Y > 0)
            next = chosen;
        if (next is null && waitsForCall && isHeldDown && !leadsOn)
        {
            Release();
            return;
        }
        leadsOn = next is not null || isHeldDown && leadsOn;
        nextMove = GameTime.unscaledTime + (isHeldDown ? SecondsBetweenRepeats : SecondsToRepeat);
        isHeldDown = true;
        hasMoved |= next is not null;
        if (next is not null && !isRolling)
            Choose(next);
    }

    /// <summary>Keeps the choice where it is when the chosen button can't be pressed any more: on the button that has
    /// taken its place, or on itself while it is only locked or makes room for something else.</summary>
    void Stay()
    {
        // A part of the screen that comes back can be reached from the next frame on.
        bool wasAway = isAway;
        isAway = MakesRoom(chosen!);
        if (coversScreen && (isAway || wasAway))
            return;
        hasMoved = false;
        if (Ui.Find(PlaceOf(chosen!))?.GetInParents<ITouchable>() is Component next && CanPress(next)
            && (coversScreen || next.transform.IsBelow(transform)))
            Choose(next);
        else if (!IsThere(chosen!))
            chosen = null;
    }

    /// <summary>Tells whether a button is away only for a moment: its group is locked, or it belongs to the button that
    /// <see cref="first"/> still names although it is hidden.</summary>
    bool MakesRoom(Component one) => one.IsActiveAndEnabled
        ? !Ui.IsFree(one.transform)
        : first?.Invoke() is { IsActiveAndEnabled: false } hidden && one.transform.IsBelow(hidden.transform);

    void Press()
    {
        if (chosen is null || !CanPress(chosen))
            return;
        // If the chosen button was scrolled out of sight, Enter only shows it again.
        if (chosen.GetInParents<ScrollView>() is { } list && list.DirectionTo(chosen.transform) != 0)
        {
            Choose(chosen);
            return;
        }
        switch (chosen)
        {
            case Button button:
                button.Click();
                break;
            case Toggle toggle:
                toggle.IsOn = !toggle.IsOn;
                break;
            case ScrollView:
                isInList = true;
                return;
            default:
                return;
        }
        onPress?.Invoke();
    }

    void Choose(Component? next)
    {
        isInList &= next == chosen;
        chosen = next;
        if (Keys.AreUsed)
            next?.GetInParents<ScrollView>()?.Reveal(next.transform);
        if (next is null || frame is null)
            return;
        // The mark was destroyed if the button that it lay in was.
        if (mark == null)
            (mark = frame.Compose()).SetActive(false);
        if (mark!.transform.Parent != next.transform)
            PutAround(next, mark);
    }

    void Forget()
    {
        chosen = null;
        hasMoved = false;
        if (mark != null)
            mark!.SetActive(false);
    }

    Component? FindFirst()
    {
        var wanted = first?.Invoke();
        if (wanted != null && CanPress(wanted))
            return wanted;
        if (coversScreen && wanted is null)
            return FindNearest(Middle, direction: default);
        if (coversScreen)
            return waitsForCall ? FindNearest(PlaceOf(wanted!), direction: default) : null;
        // A window's button that is still growing is there in a moment.
        if (wanted is { IsActiveAndEnabled: true } && !HasSize(wanted))
            return null;
        Gather();
        foreach (var one in buttons)
            if (CanPress((Component)one))
                return (Component)one;
        return null;
    }

    /// <summary>Returns the closest button in a direction. Distance to the side counts twice.</summary>
    Component? FindNearest(Vector2 from, Vector2 direction)
    {
        Component? next = null;
        float nearest = float.MaxValue;
        Gather();
        foreach (var touchable in buttons)
        {
            var one = (Component)touchable;
            var path = PlaceOf(one) - from;
            float ahead = Vector2.Dot(path, direction);
            float aside = (path - ahead * direction).Length();
            float distance = ahead + 2 * aside;
            if (one == chosen || direction != default && (ahead < 1 || aside > MaxSideways * ahead)
                || distance >= nearest || !CanPress(one))
                continue;
            next = one;
            nearest = distance;
        }
        return next;
    }

    void Gather()
    {
        buttons.Clear();
        if (!coversScreen)
            sceneObject.CollectInChildren(buttons);
        else
            foreach (ref readonly var one in CanvasRunner.Elements)
                if (one is { Graphic: null, Interactable: true, Alpha: > 0 }
                    && one.Rect.sceneObject.Get<ITouchable>() is { } button)
                    buttons.Add(button);
    }

    bool CanPress(Component one) =>
        one is Button { CanBePressed: true } or Toggle or ScrollView { IsLongToRead: true } && HasSize(one)
            && IsThere(one);

    static bool HasSize(Component one) => one.transform.Scale.X != 0;

    bool IsThere(Component one) => one.IsActiveAndEnabled && ((ITouchable)one).CanBeTouched
        && Ui.IsFree(one.transform) && (!coversScreen || IsInReach(one));

    /// <summary>Tells whether a finger could press the middle of this button: it is on the screen, and nothing lies
    /// over it except parts of the button itself.</summary>
    static bool IsInReach(Component one) =>
        PlaceOf(one) is { X: >= 0, Y: >= 0 } place && place.X < Screen.Width && place.Y < Screen.Height
        && Ui.Find(place)?.IsBelow(one.transform) == true;

    static Vector2 Middle => new Vector2(Screen.Width, Screen.Height) / 2;
    static Vector2 PlaceOf(Component one) => Ui.PixelOf((RectTransform)one.transform);
}
