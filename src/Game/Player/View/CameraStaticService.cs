using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Player.View;

/// <summary>Flies the camera to a place and back to the hero. There is only one flight at a time, and it ends when the
/// player steers the hero or asks for another place.</summary>
public static class CameraStaticService
{
    /// <summary>Everything that belongs to one flight and is removed at its end.</summary>
    sealed record Flight(SceneObject? Place, SceneObject Window, SceneObject? Dummy, Action? OnComplete)
    {
        public int Frame { get; } = GameTime.frameCount;
    }

    const string DummyName = "Dummy_RoomImpact";
    const float SecondsToFly = 1;
    const float SecondsToLook = 2;
    const float AwayFromRoomsMetres = 1000;
    const float SecondsToLeaveRooms = 0.15f;

    /// <summary>Metres around the camera's target that are never cut away with whatever hides it.</summary>
    const float TargetRadius = 1;

    static Flight? flight;
    static Tween? pending;

    static CameraStaticService() => ProcessState.OnReset(Forget);

    public static bool IsRunning => flight is not null;

    /// <summary>True while the camera is on any flight, including those that other code has started.</summary>
    public static bool IsBusy => IsRunning || Follower.isTweened;

    /// <summary>The thing that the player is being shown. Null once the camera returns to the hero.</summary>
    public static Transform? Shown => IsRunning && pending is not null ? Follower.target : null;

    /// <summary>Whether the player is being shown open ground, such as sand, and not a thing.</summary>
    public static bool ShowsGround => flight?.Place is not null;

    /// <summary>Whether the player can be shown a place. During a scene he can't, and with one press he is shown only
    /// one place.</summary>
    public static bool CanShow => !Spotlight.IsSceneOn && flight?.Frame != GameTime.frameCount;

    static TransformFollower Follower => CameraHandler.GetInstance().mainCameraFollower;

    /// <summary>Flies the camera to a target, stays there for <paramref name="delay"/> seconds and flies back. Ends any
    /// other flight, whose <paramref name="onComplete"/> is never called then. Ignored unless <see cref="CanShow"/>.
    /// <paramref name="useDummyRoomImpact"/> opens the room above the target. <paramref name="next"/> is shown after
    /// the target.</summary>
    public static void ShowTutorCamera(
        Transform target, float delay = SecondsToLook, bool useDummyRoomImpact = false,
        Action? onComplete = null, Transform? next = null) =>
        Fly(target, null, delay, useDummyRoomImpact, onComplete, next);

    public static void ShowTutorCamera(Vector3 position, float delay = SecondsToLook, bool useDummyRoomImpact = false,
        Action? onComplete = null)
    {
        if (!CanShow)
            return;
        var place = SceneManager.Active.Add(new SceneObject("Camera Target", at: position));
        Fly(place.transform, place, delay, useDummyRoomImpact, onComplete);
    }

    /// <summary>Flies the camera to a point without being asked by the player. Begin it as an <see cref="Act"/>, so
    /// that the camera is free. Without a <paramref name="distance"/>, the point is seen as if the hero stood there.
    /// <paramref name="happens"/> is called when the camera arrives, and the player can't end the flight before that.
    /// If the camera is busy all the same, it is called at once.</summary>
    public static void Swoop(Vector3 point, float? distance, float delay, Vector3? euler = null, Action? happens = null)
    {
        var place = Follower.SeenFrom(point, distance ?? Follower.positionOffset.Length());
        Swoop(() => place, delay, euler, happens);
    }

    /// <summary>Flies the camera to a <paramref name="place"/> that is found anew in each frame, because it can depend
    /// on the window or on the field of view. In everything else, this is like the flight to a point.</summary>
    public static void Swoop(Func<Vector3> place, float delay, Vector3? euler = null, Action? happens = null)
    {
        var arrived = new EndsWhenSteered { stop = Follower.StopFlight, Enabled = happens is null };
        var onTheWay = new StopsForWindows { Enabled = happens is not null };
        var watch = new SceneObject("Watch") { arrived, onTheWay };
        if (!Follower.LookFrom(place, euler, delay, Land, onHalfComplete: Arrive))
        {
            happens?.Invoke();
            return;
        }
        PlayerRoot.Hold();
        SceneManager.Active.Add(watch);

        void Arrive()
        {
            happens?.Invoke();
            arrived.Enabled = true;
            onTheWay.Enabled = false;
        }

        void Land()
        {
            watch.Destroy();
            User.GetInput().inputEnabled = true;
        }
    }

    /// <summary>Ends the current flight at once, so that the camera follows the hero again.</summary>
    public static void StopTutorCamera()
    {
        if (flight is not { } stopped)
            return;
        flight = null;
        if (pending is { IsActive: true })
            pending.Kill();
        stopped.Place?.Destroy();
        stopped.Window.Destroy();
        stopped.Dummy?.Destroy();
        Follower.StopFlight();
        FollowHero();
        Follower.Enabled = true;
        User.GetInput().inputEnabled = true;
    }

    static void Fly(Transform target, SceneObject? place, float delay, bool useDummyRoomImpact, Action? onComplete,
        Transform? next = null)
    {
        if (!CanShow)
            return;
        if (IsBusy)
        {
            StopTutorCamera();
            Follower.StopFlight();
        }
        SceneManager.Loaded -= ForgetIn;
        SceneManager.Loaded += ForgetIn;
        var dummy = useDummyRoomImpact
            ? RootDatabase.Get<ObjectDictionaryAsset>()![DummyName].Spawn(target.Position)
            : null;
        var window = SceneManager.Active.Add(new SceneObject("Window", at: target.Position)
        {
            new AlwaysSeen { own = TargetRadius }, new KeepsClear(), new EndsWhenSteered { stop = StopTutorCamera },
        });
        var begun = flight = new Flight(place, window, dummy, onComplete);
        PlayerRoot.Hold();
        Follower.Enabled = false;
        Look(target, delay, () =>
        {
            if (next == null)
                Return(begun);
            else
                Look(next, delay, () => Return(begun));
        });

        void Look(Transform at, float seconds, Action then)
        {
            window.transform.Position = at.Position;
            Follower.SetTarget(at);
            Glide();
            pending = Tweening.CallAfter(seconds, then, isUnscaled: false);
        }
    }

    static void Return(Flight returning)
    {
        pending = null;
        returning.Window.Get<AlwaysSeen>()!.Enabled = false;
        FollowHero();
        Glide();
        Tweening.CallAfter(SecondsToFly, () => Land(returning));
    }

    /// <summary>Ends a flight that has returned to the hero. If it was stopped on its way back, only its end is
    /// reported.</summary>
    static void Land(Flight landed)
    {
        if (flight == landed)
        {
            User.GetInput().inputEnabled = true;
            Follower.Enabled = true;
            flight = null;
            landed.Window.Destroy();
            LeaveRooms(landed.Dummy);
            landed.Place?.Destroy();
        }
        landed.OnComplete?.Invoke();
    }

    /// <summary>Closes the room that the dummy has opened above the target. The dummy is moved far away before it is
    /// destroyed, or the room wouldn't notice that it has left.</summary>
    static void LeaveRooms(SceneObject? dummy)
    {
        if (dummy is null)
            return;
        dummy.transform.Position += new Vector3(0, AwayFromRoomsMetres, 0);
        dummy.Destroy(SecondsToLeaveRooms);
    }

    static void FollowHero()
    {
        var hero = DiNodeExternal.Get<PlayerRoot>();
        if (hero?.GetInChildren<PlayerCameraPoint>() is { } point)
            point.SetTarget();
        else
            Follower.SetTarget(hero?.transform);
    }

    static void Glide() =>
        Follower.ForceUpdateAnimated(SecondsToFly, Ease.OutSine, TransformFollower.AnimateType.PositionAndRotation);

    static void ForgetIn(Scene scene) => Forget();

    static void Forget()
    {
        pending?.Kill();
        flight = null;
        pending = null;
    }
}
