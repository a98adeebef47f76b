using Dunefall.Engine.Assets;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Session;

/// <summary>Turns touches into taps, holds, steering, drags, pinches and swipes. All but the pinch follow the first
/// finger. A touch that begins on a button is ignored, unless the button is part of the world and the finger drags on
/// from it: a price board under the thumb must not stop the hero. This component outlives scenes, so listeners that
/// belong to a scene have to unsubscribe when they are destroyed.</summary>
public sealed class UserInput : Component
{
    const string SettingsPath = "Input Settings";
    const float SecondsToSwipe = 1;

    /// <summary>What each finger may do, by the number of its touch. When the first finger is lifted, the next one
    /// steers from where it came down itself.</summary>
    readonly Dictionary<int, Grip> grips = [];
    Grip first = new();
    Vector2 swipeLastInputPosition;
    float zoomLastInputDistance;
    double touchTime;
    bool isFirstZoom;
    bool isHidden;
    Vector2 joystickRef;
    Vector2 dragRef;
    Vector2 dragDamped;

    public UserInputSettings settings =>
        field ??= Resources.Load<UserInputSettings>(SettingsPath) ?? new UserInputSettings();

    /// <summary>False until a game scene begins, and while the camera is on a flight.</summary>
    public bool inputEnabled;

    /// <summary>The joystick on the screen of the current scene, if it has one.</summary>
    public IDrawnJoystick? drawnJoystick;

    /// <summary>The curtains of the current scene. While one of them is down, the hero can't be steered.</summary>
    public readonly List<ICurtain> curtains = [];

    public event Action? onTap;
    public event Action? onTapHold;
    public event Action? onTapRelease;

    /// <summary>Raised with true and the object under the finger when a touch begins, and with false when it ends.
    /// <see cref="onHoldRaycast"/> is raised in every frame of the touch instead.</summary>
    public event Action<bool, RayHit>? onTapRaycast;
    public event Action<bool, RayHit>? onHoldRaycast;

    public event Action<bool, Vector2>? onJoystick;

    /// <summary>Raised with the distance that the finger has moved since the last frame. While this event has
    /// listeners, steering is measured from the last frame, too, instead of from where the touch began.</summary>
    public event Action<bool, Vector2>? onDrag;

    /// <summary>Raised in every frame of a pinch, with the change in the distance between both fingers since it
    /// began.</summary>
    public event Action<bool, float>? onZoom;

    /// <summary>Raised in every frame during the first second of a touch, with the vector from the finger back to where
    /// it began.</summary>
    public event Action<Vector2>? onSwipe;

    public bool IsPlaceSeen => !curtains.Exists(static one => one.IsDown);

    /// <summary>The direction in which the player steers, with a length of at most 1. Y points up the screen.</summary>
    public Vector2 JoystickDirection { get; private set; }

    protected override void OnInput()
    {
        if (!HasTwoTouches)
            isFirstZoom = false;
        bool wasHidden = isHidden;
        isHidden = !IsPlaceSeen;
        // Touches are noted even while input is off, so that a finger steers from where it came down as soon as input
        // is on again. A finger that is held while a curtain lifts counts as put down at that moment.
        for (int i = 0; i < Touches.Count; i++)
        {
            if (Touches.Get(i).Phase == TouchPhase.Began || wasHidden && !isHidden && IsRunning(i))
                Begin(i);
            Follow(i);
        }
        if (Touches.Count > 0)
            first = grips.GetValueOrDefault(Touches.Get(0).Id, first);
        if (!inputEnabled || isHidden)
        {
            StopAllInput();
            Touches.SteerAnew();
            return;
        }
        if (!first.inputProcessing)
            return;
        Steer();
        if (onZoom is not null && ZoomRunning())
            Zoom();
        if (onTapRaycast is not null)
            Cast(onTapRaycast, TouchBegan());
        if (onHoldRaycast is not null)
            Cast(onHoldRaycast, TouchRunning());
        Tap();
        Hold();
        TapRelease();
        if (onSwipe is not null)
            Swipe();
        if (onDrag is not null)
            Drag();
    }

    public static bool TouchBegan() => Touches.Count > 0 && Touches.Get(0).Phase == TouchPhase.Began;

    /// <summary>Returns true if a finger has just come down on an object of these layers.</summary>
    public static bool TouchBeganOn(LayerMask layers, out RayHit hit)
    {
        hit = default;
        if (!TouchBegan() || Touches.Get(0).IsVirtual || isTouchHoverUI())
            return false;
        var ray = CameraHandler.GetInstance().mainCamera.RayThrough(GetTouchPosition(0));
        return PhysicsWorld.Raycast(ray.Origin, ray.Direction, out hit, layers: layers);
    }

    public static bool TouchRunning() => Touches.Count > 0 && IsRunning(0);
    public static bool TouchEnd() => HasEnded(0);

    /// <summary>Returns the touch's position in pixels, or zero if there is no such touch.</summary>
    public static Vector2 GetTouchPosition(int touchID) =>
        touchID < Touches.Count ? Touches.Get(touchID).Position : Vector2.Zero;

    public static bool isTouchHoverUI() => Ui.IsOverInterface(GetTouchPosition(0));

    /// <summary>Returns the direction on the ground in which the player steers, as seen by this camera.</summary>
    public Vector3 GetJoystickWorldDirection(Camera camera) =>
        camera.ApplyCameraRotation(new Vector3(JoystickDirection.X, 0, JoystickDirection.Y));

    public void Tap()
    {
        if (TouchBegan())
            onTap?.Invoke();
    }

    public void Hold()
    {
        if (TouchRunning())
            onTapHold?.Invoke();
    }

    public void TapRelease()
    {
        if (TouchEnd())
            onTapRelease?.Invoke();
    }

    public bool ZoomRunning() => HasTwoTouches && IsRunning(0) && IsRunning(1);

    public bool ZoomBegan()
    {
        if (!HasTwoTouches || isFirstZoom)
            return false;
        return isFirstZoom = true;
    }

    public bool ZoomEnd()
    {
        if (!HasTwoTouches || !HasEnded(0) || !HasEnded(1))
            return false;
        isFirstZoom = false;
        return true;
    }

    /// <summary>Removes all listeners except those of <see cref="onTapHold"/>, <see cref="onTapRelease"/> and
    /// <see cref="onHoldRaycast"/>.</summary>
    public void ClearAllEvents()
    {
        onTap = null;
        onTapRaycast = null;
        onJoystick = null;
        onDrag = null;
        onZoom = null;
        onSwipe = null;
    }

    void Begin(int touchID)
    {
        var touch = Touches.Get(touchID);
        var under = settings.ignoreUI || touch.IsVirtual ? null : Ui.Find(touch.Position);
        grips[touch.Id] = new Grip
        {
            inputProcessing = under is null,
            start = touch.Position,
            joystickLastInputPosition = GetRelativeTouchPosition(touchID),
            worldButtonTouched = under?.GetInParents<Canvas>() is { isInWorld: true },
        };
    }

    /// <summary>Lets a finger steer once it drags on from a button of the world. A finger that drags takes over from
    /// keys and stick, which may be pushed by accident.</summary>
    void Follow(int touchID)
    {
        var touch = Touches.Get(touchID);
        if (touch.IsVirtual || !touch.IsDown || !grips.TryGetValue(touch.Id, out var grip))
            return;
        if (touch.StartsAnew)
        {
            grip.joystickLastInputPosition = GetRelativeTouchPosition(touchID);
            grip.start = touch.Position;
            isFirstZoom = false;
            DrawnJoystick()?.FadeJoystick();
        }
        if (!Ui.IsDrag(grip.start, touch.Position))
            return;
        grip.inputProcessing |= grip.worldButtonTouched;
        if (grip.inputProcessing && Touches.Get(0).IsVirtual)
            Touches.TakeOver(touchID);
    }

    void StopAllInput()
    {
        JoystickDirection = joystickRef = dragRef = Vector2.Zero;
        DrawnJoystick()?.FadeJoystick();
    }

    void Steer()
    {
        float damping = settings.joystickDamping;
        if (TouchRunning())
        {
            var push = GetRelativeTouchPosition(0) - first.joystickLastInputPosition;
            float length = push.Length();
            if (settings.normalizeJoystick)
                push = length > 0.00001f ? push / length : Vector2.Zero;
            else
                push /= MathF.Max(settings.joystickSens, length);
            if (!push.IsVectorHasNaN())
            {
                JoystickDirection = damping == 0 ? push
                    : Smooth.Damp(JoystickDirection, push, ref joystickRef, damping, GameTime.deltaTime);
                onJoystick?.Invoke(true, JoystickDirection);
            }
            if (!Touches.Get(0).IsVirtual)
                DrawnJoystick()?.MoveJoystick(JoystickDirection);
            return;
        }
        JoystickDirection = damping == 0 ? Vector2.Zero
            : Smooth.Damp(JoystickDirection, Vector2.Zero, ref joystickRef, damping, GameTime.deltaTime);
        onJoystick?.Invoke(false, JoystickDirection);
        if (JoystickDirection.LengthSquared() < 0.01f)
            JoystickDirection = Vector2.Zero;
        DrawnJoystick()?.FadeJoystick();
    }

    void Zoom()
    {
        float distance = Vector2.Distance(GetRelativeTouchPosition(0), GetRelativeTouchPosition(1));
        if (!isFirstZoom)
        {
            isFirstZoom = true;
            zoomLastInputDistance = distance;
        }
        float change = Math.Clamp(distance - zoomLastInputDistance, -settings.dragDamping, settings.dragDamping);
        onZoom?.Invoke(true, float.IsNaN(change) ? 0 : change);
    }

    void Cast(Action<bool, RayHit> listeners, bool isPointing)
    {
        if (isPointing)
        {
            var ray = CameraHandler.GetInstance().mainCamera.RayThrough(GetTouchPosition(0));
            bool isHit = settings.tapRaycastRadius == 0
                ? PhysicsWorld.Raycast(ray.Origin, ray.Direction, out var hit, layers: settings.tapRaycastLayerMask)
                : PhysicsWorld.SphereCast(ray.Origin, settings.tapRaycastRadius, ray.Direction, out hit,
                    layers: settings.tapRaycastLayerMask);
            if (isHit)
                listeners(true, hit);
        }
        if (TouchEnd())
            listeners(false, default);
    }

    void Swipe()
    {
        if (TouchBegan())
        {
            swipeLastInputPosition = GetRelativeTouchPosition(0);
            touchTime = GameTime.timeSinceSceneLoad;
        }
        if (TouchRunning() && GameTime.timeSinceSceneLoad - touchTime < SecondsToSwipe)
            onSwipe?.Invoke(swipeLastInputPosition - GetRelativeTouchPosition(0));
    }

    void Drag()
    {
        var position = GetRelativeTouchPosition(0);
        if (TouchRunning())
        {
            var offset = position - first.joystickLastInputPosition;
            if (offset.Length() > settings.dragMaxMagnitude)
                offset *= settings.dragMaxMagnitude / offset.Length();
            if (!offset.IsVectorHasNaN())
                onDrag?.Invoke(true, Damped(offset));
            first.joystickLastInputPosition = position;
        }
        else
            onDrag?.Invoke(false, Damped(Vector2.Zero));
    }

    Vector2 Damped(Vector2 drag) => settings.dragDamping <= 0 ? drag
        : dragDamped = Smooth.Damp(dragDamped, drag, ref dragRef, settings.dragDamping, GameTime.deltaTime);

    IDrawnJoystick? DrawnJoystick() => settings.vizualizeJoystick ? drawnJoystick : null;

    /// <summary>True while exactly two fingers touch the screen. Any other number ends the pinch.</summary>
    static bool HasTwoTouches => Touches.Count == 2;

    /// <summary>Returns the touch's position relative to the middle of the screen, in hundreds of canvas
    /// units.</summary>
    static Vector2 GetRelativeTouchPosition(int touchID) =>
        (GetTouchPosition(touchID) / Canvas.PixelsPerUnit - Canvas.ScreenSize / 2) * Canvas.Scale;

    static bool IsRunning(int touchID) => Touches.Get(touchID).Phase is TouchPhase.Moved or TouchPhase.Stationary;

    static bool HasEnded(int touchID) => touchID < Touches.Count && Touches.Get(touchID).Phase == TouchPhase.Ended;

    sealed class Grip
    {
        /// <summary>False if the finger came down on the interface.</summary>
        public bool inputProcessing;

        /// <summary>The pixel at which the finger came down, or where it was when the window last changed.</summary>
        public Vector2 start;

        /// <summary>Where the finger came down, or where it was in the last frame while it drags.</summary>
        public Vector2 joystickLastInputPosition;

        /// <summary>True if the finger came down on a button of the world.</summary>
        public bool worldButtonTouched;
    }
}
