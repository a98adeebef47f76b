using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Quests.Moments;

/// <summary>The end of the story: the whole village gathers, eats, drums and dances, and the camera takes its time. Then the player
/// may join in, and later everybody goes back to his day.</summary>
public sealed class Feast : Component
{
    /// <summary>Where the camera glides to, how many seconds it takes and stays, and who says something there.</summary>
    public sealed record View(Vector3 Position, float Tilt, float Seconds, float Rest = 0, Speech? Speaker = null, string Key = "");

    /// <summary>On an upright screen people are seen from so much farther away. Beyond so many metres there is room enough.</summary>
    const float Retreat = 0.42f, FarAway = 30;

    const float SecondsToGather = 8.6f, SecondsToFade = 3, SecondsToHero = 1.6f, SecondsToStep = 0.3f;

    public required Gathering gathering;
    public required View[] views;
    public required AudioSource music;

    /// <summary>The tree's own tune. The dance begins when it is over.</summary>
    public AudioSource? fanfare;

    /// <summary>Heard while everybody goes home: the story is told.</summary>
    public AudioSource? lastTune;

    /// <summary>Where the hero dances. He is taken there while the camera is far away.</summary>
    public required Transform heroPlace;

    /// <summary>Seconds from the end of the camera's way until the last dance is over.</summary>
    public float secondsToDance = 50;

    /// <summary>The place's own music makes room for so many seconds.</summary>
    public event Action<float>? onMusic;

    /// <summary>While the camera is on its way the player only looks.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>From the first note to the last dance.</summary>
    float Seconds => views.Sum(static view => view.Seconds + view.Rest) + SecondsToHero + secondsToDance;

    static TransformFollower Follower => CameraHandler.GetInstance().mainCameraFollower;

    public void Begin()
    {
        gathering.Call();
        QuietMoment.Postpone(SecondsToGather + Seconds);
        StartRoutine(Play());
    }

    /// <summary>The input outlives the scene.</summary>
    protected override void OnDestroy()
    {
        if (IsShowing)
            User.GetInput().inputEnabled = true;
    }

    IEnumerator<Wait> Play()
    {
        // The hero waters the tree, and it blooms.
        yield return Wait.Seconds(SecondsToGather);
        yield return Wait.Until(static () => !Follower.isTweened);
        IsShowing = true;
        PlayerRoot.Hold();
        UIManager.GetModule<UIGame>()?.Hide();
        DiNodeExternal.Get<CutsceneFrameTransition>()?.ShowFrames(enableAnimation: true);
        Follower.Enabled = false;
        var guide = DiNodeExternal.Get<NavmeshArrow>()?.sceneObject;
        guide?.SetActive(false);
        Sing();
        var camera = Follower.transform;
        foreach (var view in views)
        {
            camera.TweenMove(PlaceOf(view), view.Seconds).SetEase(Ease.InOutSine);
            camera.TweenRotate(new Vector3(view.Tilt, 0, 0), view.Seconds).SetEase(Ease.InOutSine);
            yield return Wait.Seconds(view.Seconds);
            if (view == views[0])
                Join();
            view.Speaker?.Say(view.Key);
            yield return Wait.Seconds(view.Rest);
        }
        DiNodeExternal.Get<CutsceneFrameTransition>()?.HideFrames();
        Follower.ForceUpdateAnimated(SecondsToHero, Ease.InOutSine, TransformFollower.AnimateType.PositionAndRotation);
        yield return Wait.Seconds(SecondsToHero);
        Follower.Enabled = true;
        UIManager.GetModule<UIGame>()?.Show();
        guide?.SetActive(true);
        User.GetInput().inputEnabled = true;
        IsShowing = false;
        yield return Wait.Seconds(secondsToDance);
        Tweening.To(music, () => music.volume, volume => music.volume = volume, 0, SecondsToFade).OnComplete(music.Stop);
        gathering.End();
        yield return Wait.Seconds(SecondsToFade);
        lastTune?.Play();
    }

    static Vector3 PlaceOf(View view)
    {
        if (!Canvas.IsPortrait)
            return view.Position;
        var (sin, cos) = MathF.SinCos(view.Tilt * Angles.ToRadians);
        float away = view.Position.Y / sin;
        return away > FarAway ? view.Position : view.Position + new Vector3(0, sin, -cos) * Retreat * away;
    }

    void Join()
    {
        if (DiNodeExternal.Get<PlayerRoot>() is not { } hero)
            return;
        (hero.transform.Position, hero.transform.EulerAngles) = (heroPlace.Position, heroPlace.EulerAngles);
        StartRoutine(Dance(hero.GetInChildren<Animator>()!, hero.Get<GameplayAttributes>()!, new FreeHands(hero.GetInParents<IDiNode>()!)));
    }

    /// <summary>He goes on until the player walks away, or everybody goes home.</summary>
    IEnumerator<Wait> Dance(Animator hero, GameplayAttributes attributes, FreeHands hands)
    {
        hands.Begin();
        attributes.AddTag(GameplayTag.CharacterInAction);
        hero.CrossFade("Dance", SecondsToStep);
        yield return Wait.Until(() => !gathering.IsOn || !hero.IsAnimationPlaying("Dance"));
        attributes.RemoveTag(GameplayTag.CharacterInAction);
        hands.End();
        if (hero.IsAnimationPlaying("Dance"))
            hero.CrossFade("Movement", SecondsToStep);
    }

    void Sing()
    {
        onMusic?.Invoke(Seconds + SecondsToFade + (lastTune?.clip?.Length ?? 0));
        SmallTalk.Hush(Seconds);
        StartRoutine(PlayMusic());

        IEnumerator<Wait> PlayMusic()
        {
            yield return Wait.Until(() => fanfare is not { isPlaying: true });
            music.Play();
            gathering.Dance();
        }
    }
}
