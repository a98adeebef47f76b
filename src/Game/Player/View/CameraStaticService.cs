using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Player.View;

/// <summary>Flies the camera to a place and back to the hero. One flight at a time, and whoever steers him ends
/// it.</summary>
public static class CameraStaticService
{
    /// <summary>What belongs to one flight and goes with it.</summary>
    sealed record Flight(SceneObject? Place, SceneObject Window, SceneObject? Dummy, Action? OnComplete);

    const string DummyName = "Dummy_RoomImpact";
    const float SecondsToFly = 1;
    const float SecondsToLook = 2;
    const float AwayFromRooms = 1000;
    const float SecondsToLeaveRooms = 0.15f;

    /// <summary>What hides the thing that is shown is opened, but not the thing itself.</summary>
    const float OfTheThing = 1;

    static Flight? flight;
    static Tween? pending;

    static CameraStaticService() => ProcessState.OnReset(Forget);

    public static bool IsRunning => flight is not null;

    /// <summary>On a flight of its own or of somebody else's.</summary>
    public static bool IsBusy => IsRunning || Follower.isTweened;

    static TransformFollower Follower => CameraHandler.GetInstance().mainCameraFollower;

    /// <summary>Holds there for <paramref name="delay"/> seconds. Ignored, and never complete, while the camera is on a
    /// flight.
    /// <paramref name="useDummyRoomImpact"/> opens the room over the place. <paramref name="next"/> is shown after
    /// it.</summary>
    public static void ShowTutorCamera(
        Transform target, float delay = SecondsToLook, bool useDummyRoomImpact = false,
        Action? onComplete = null, Transform? next = null) =>
        Fly(target, null, delay, useDummyRoomImpact, onComplete, next);

    public static void ShowTutorCamera(Vector3 position, float delay = SecondsToLook, bool useDummyRoomImpact = false,
        Action? onComplete = null)
    {
        if (IsBusy)
            return;
        var place = SceneManager.Active.Add(new SceneObject("Camera Target", at: position));
        Fly(place.transform, place, delay, useDummyRoomImpact, onComplete);
    }

    /// <summary>Swoops to a point for which nobody has asked: without a distance it is seen as if the hero stood there.
    /// What
    /// <paramref name="happens"/> there is waited for. False, and never complete, when the camera has no
    /// time.</summary>
    public static bool Swoop(Vector3 point, float? distance, float delay, Vector3? euler = null,
        Action? onComplete = null, Action? happens = null)
    {
        StopTutorCamera();
        var arrived = new EndsWhenSteered { stop = Follower.StopFlight, Enabled = happens is null };
        var onTheWay = new StopsForWindows { Enabled = happens is not null };
        var watch = new SceneObject("Watch") { arrived, onTheWay };
        if (!Follower.LookAtTween(point, euler, distance ?? Follower.positionOffset.Length(), delay, Land,
            onHalfComplete: Arrive, isForced: true))
            return false;
        PlayerRoot.Hold();
        SceneManager.Active.Add(watch);
        return true;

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
            onComplete?.Invoke();
        }
    }

    /// <summary>The camera follows the hero again, wherever it is.</summary>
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
        if (IsBusy)
            return;
        SceneManager.Loaded -= ForgetIn;
        SceneManager.Loaded += ForgetIn;
        var dummy = useDummyRoomImpact
            ? RootDatabase.Get<ObjectDictionaryAsset>()![DummyName].Spawn(target.Position)
            : null;
        var window = SceneManager.Active.Add(new SceneObject("Window", at: target.Position)
        {
            new AlwaysSeen { own = OfTheThing }, new KeepsClear(), new EndsWhenSteered { stop = StopTutorCamera },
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
            pending = Tweening.CallAnyway(seconds, then, isUnscaled: false);
        }
    }

    static void Return(Flight returning)
    {
        pending = null;
        returning.Window.Get<AlwaysSeen>()!.Enabled = false;
        FollowHero();
        Glide();
        Tweening.CallAnyway(SecondsToFly, () => Land(returning));
    }

    /// <summary>A flight that was stopped on its way back only reports its end.</summary>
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

    /// <summary>Far away first, so that the rooms notice.</summary>
    static void LeaveRooms(SceneObject? dummy)
    {
        if (dummy is null)
            return;
        dummy.transform.Position += new Vector3(0, AwayFromRooms, 0);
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
