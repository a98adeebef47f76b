using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Game.Quests.Moments;

/// <summary>A camera flight from view to view. The player can't steer meanwhile, and two dark bars frame the
/// picture.</summary>
public sealed class CameraTour : Component
{
    /// <summary>A stop of the flight. The camera takes <paramref name="Seconds"/> to glide to
    /// <paramref name="Position"/> and stays for <paramref name="Rest"/> seconds, during which
    /// <paramref name="Speaker"/> says the text <paramref name="Key"/>. With a <paramref name="Companion"/> the
    /// position is relative to him, and the camera follows him when he walks.</summary>
    public sealed record View(
        Vector3 Position, float Tilt, float Seconds, float Rest = 0,
        Speech? Speaker = null, string Key = "", Transform? Companion = null);

    /// <summary>Share by which an upright screen moves the camera back, so that people fit on it.</summary>
    const float UprightRetreat = 0.42f;

    /// <summary>Views from at least this many metres away already show enough on an upright screen.</summary>
    const float DistantMetres = 30;

    const float SecondsBackToHero = 1.6f;

    /// <summary>Metres up to which the camera draws its views: from a high place it sees the whole village and the
    /// dunes behind it.</summary>
    const float SightMetres = 150;

    /// <summary>Half of the width that a person with outstretched arms takes up.</summary>
    const float ArmsMetres = 0.8f;
    const float ChestMetres = 1;

    /// <summary>Metres of ground that the camera shows before the feet of the front row.</summary>
    const float FrontMetres = 0.5f;

    /// <summary>People whom the camera looks at. It stays far enough away to keep all of them above the lower bar, and
    /// moves sideways only until its edge reaches the last of them.</summary>
    public IReadOnlyCollection<Transform> crowd = [];

    Cutscene? cutscene;
    float usualSight;

    public bool IsShowing => cutscene != null;

    /// <summary>Metres that the camera sees above the middle of the picture, for each metre of distance.</summary>
    static float Slope => MathF.Tan(Camera.fieldOfView / 2 * Angles.ToRadians);

    static Camera Camera => CameraHandler.GetInstance().mainCamera;
    static TransformFollower Follower => CameraHandler.GetInstance().mainCameraFollower;

    public static float SecondsOf(params IEnumerable<View> views) =>
        views.Sum(static view => view.Seconds + view.Rest) + SecondsBackToHero;

    public void Begin()
    {
        cutscene = Cutscene.Begin();
        DiNodeExternal.Get<CutsceneFrameTransition>()?.ShowFrames(enableAnimation: true);
        Follower.Enabled = false;
        usualSight = Camera.far;
        Camera.far = SightMetres;
    }

    public IEnumerator<Wait> Show(params IEnumerable<View> views)
    {
        foreach (var view in views)
        {
            var camera = Follower.transform;
            var move = WayTo(view);
            Tweening.Virtual(0, 1, view.Seconds, move, camera).SetEase(Ease.InOutSine);
            camera.TweenRotate(new Vector3(view.Tilt, 0, 0), view.Seconds).SetEase(Ease.InOutSine);
            yield return Wait.Seconds(view.Seconds);
            view.Speaker?.Say(view.Key);
            Tweening.Virtual(1, 1, view.Rest, move, camera);
            yield return Wait.Seconds(view.Rest);
        }
    }

    /// <summary>Returns the camera to the hero and gives the player control again.</summary>
    public IEnumerator<Wait> End()
    {
        DiNodeExternal.Get<CutsceneFrameTransition>()?.HideFrames();
        Follower.ForceUpdateAnimated(SecondsBackToHero, Ease.InOutSine,
            TransformFollower.AnimateType.PositionAndRotation);
        yield return Wait.Seconds(SecondsBackToHero);
        Follower.Enabled = true;
        Camera.far = usualSight;
        cutscene!.End();
        cutscene = null;
    }

    /// <summary>Returns a function that moves the camera from where it is now (0) to the view (1). The view's place
    /// depends on the window, so it is found anew each time.</summary>
    Action<float> WayTo(View view)
    {
        var camera = Follower.transform;
        var from = camera.Position - Middle();
        return share => camera.Position = Middle()
            + Vector3.Lerp(from, KeepToCrowd(KeepAboveBar(PlaceOf(view), view.Tilt), view.Tilt), share);

        Vector3 Middle() => view.Companion?.Position ?? default;
    }

    /// <summary>Moves a place for the camera back until the front row stands above the lower bar.</summary>
    Vector3 KeepAboveBar(Vector3 place, float tilt)
    {
        var (sin, cos) = MathF.SinCos(tilt * Angles.ToRadians);
        float slope = Slope * (1 - 2 * (DiNodeExternal.Get<CutsceneFrameTransition>()?.CoveredShare ?? 0));
        float back = 0;
        foreach (var one in crowd)
        {
            var offset = one.Position - new Vector3(0, 0, FrontMetres) - place;
            float below = -offset.Y * cos - offset.Z * sin;
            float ahead = offset.Z * cos - offset.Y * sin;
            back = MathF.Max(back, (below - slope * ahead) / (sin + slope * cos));
        }
        return place - new Vector3(0, 0, back);
    }

    Vector3 KeepToCrowd(Vector3 place, float tilt)
    {
        if (crowd.Count == 0)
            return place;
        var (sin, cos) = MathF.SinCos(tilt * Angles.ToRadians);
        float slope = Slope * Screen.Aspect;
        float toLeft = float.MaxValue;
        float toRight = float.MinValue;
        foreach (var one in crowd)
        {
            var offset = one.Position + new Vector3(0, ChestMetres, 0) - place;
            float halfWidth = slope * (offset.Z * cos - offset.Y * sin);
            toLeft = MathF.Min(toLeft, one.Position.X - ArmsMetres + halfWidth);
            toRight = MathF.Max(toRight, one.Position.X + ArmsMetres - halfWidth);
        }
        // On a wide screen there may be room for all of them at once. Both edges then have some way to go.
        return place with { X = Math.Clamp(place.X, MathF.Min(toLeft, toRight), MathF.Max(toLeft, toRight)) };
    }

    static Vector3 PlaceOf(View view)
    {
        if (!Canvas.IsPortrait)
            return view.Position;
        var (sin, cos) = MathF.SinCos(view.Tilt * Angles.ToRadians);
        float away = view.Position.Y / sin;
        return away > DistantMetres ? view.Position : view.Position + new Vector3(0, sin, -cos) * UprightRetreat * away;
    }
}
