using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Game.Quests.Moments;

/// <summary>The camera glides from view to view, and between two dark bars the player only looks.</summary>
public sealed class CameraTour : Component
{
    /// <summary>Where the camera glides to, how many seconds it takes and stays, and who says something there. With a
    /// companion the place is counted from him, and he may walk meanwhile.</summary>
    public sealed record View(
        Vector3 Position, float Tilt, float Seconds, float Rest = 0,
        Speech? Speaker = null, string Key = "", Transform? Companion = null);

    /// <summary>On an upright screen people are seen from so much farther away. Beyond so many metres there is room
    /// enough.</summary>
    const float Retreat = 0.42f;
    const float FarAway = 30;

    const float SecondsToHero = 1.6f;

    SceneObject? guide;
    Cutscene? cutscene;

    public bool IsShowing => cutscene != null;

    static TransformFollower Follower => CameraHandler.GetInstance().mainCameraFollower;

    public static float SecondsOf(params IEnumerable<View> views) =>
        views.Sum(static view => view.Seconds + view.Rest) + SecondsToHero;

    public IEnumerator<Wait> Begin()
    {
        yield return Cutscene.Await();
        cutscene = Cutscene.Begin();
        DiNodeExternal.Get<CutsceneFrameTransition>()?.ShowFrames(enableAnimation: true);
        Follower.Enabled = false;
        guide = DiNodeExternal.Get<NavmeshArrow>()?.sceneObject;
        guide?.SetActive(false);
    }

    public IEnumerator<Wait> Show(params IEnumerable<View> views)
    {
        foreach (var view in views)
        {
            Move(view);
            Follower.transform.TweenRotate(new Vector3(view.Tilt, 0, 0), view.Seconds).SetEase(Ease.InOutSine);
            yield return Wait.Seconds(view.Seconds);
            view.Speaker?.Say(view.Key);
            yield return Wait.Seconds(view.Rest);
        }
    }

    /// <summary>Back to the hero.</summary>
    public IEnumerator<Wait> End()
    {
        DiNodeExternal.Get<CutsceneFrameTransition>()?.HideFrames();
        Follower.ForceUpdateAnimated(SecondsToHero, Ease.InOutSine, TransformFollower.AnimateType.PositionAndRotation);
        yield return Wait.Seconds(SecondsToHero);
        Follower.Enabled = true;
        guide?.SetActive(true);
        cutscene!.End();
        cutscene = null;
    }

    static void Move(View view)
    {
        var camera = Follower.transform;
        var place = PlaceOf(view);
        if (view.Companion is not { } other)
        {
            camera.TweenMove(place, view.Seconds).SetEase(Ease.InOutSine);
            return;
        }
        var from = camera.Position - other.Position;
        Tweening.Virtual(0, 1, view.Seconds, share => camera.Position = other.Position
            + Vector3.Lerp(from, place, share), camera).SetEase(Ease.InOutSine);
    }

    static Vector3 PlaceOf(View view)
    {
        if (!Canvas.IsPortrait)
            return view.Position;
        var (sin, cos) = MathF.SinCos(view.Tilt * Angles.ToRadians);
        float away = view.Position.Y / sin;
        return away > FarAway ? view.Position : view.Position + new Vector3(0, sin, -cos) * Retreat * away;
    }
}
