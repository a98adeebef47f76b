using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Quests.Moments;

/// <summary>Shows what is seen from a high place, far beyond the village, between two moments of black.</summary>
public sealed class FarView : Moment
{
    const float SecondsToFade = 0.4f;
    const float SecondsOfBlack = 0.7f;

    /// <summary>All that is there to be seen; off otherwise. It may have a ground and a light of its own.</summary>
    public required SceneObject view;

    /// <summary>What begins only when the player can see it.</summary>
    public required SceneObject surprise;
    public required AudioSource sound;

    /// <summary>How the camera looks from its place.</summary>
    public required Vector3 eye;
    public float tilt;
    public float fieldOfView;
    public float far;

    /// <summary>In degrees: an upright screen shows less of it, so the camera looks at the middle of what happens
    /// there.</summary>
    public float uprightTurn;
    public float seconds = 6.4f;

    static TransformFollower Follower => CameraHandler.GetInstance().mainCameraFollower;

    protected override float Delay => 2.4f;

    protected override IEnumerator<Wait> Play()
    {
        yield return Cutscene.Await();
        var cutscene = Cutscene.Begin();
        var curtain = UIManager.GetModule<UITransition>();
        var camera = CameraHandler.GetInstance().mainCamera;
        var usualAngle = camera.fieldOfView;
        var usualFar = camera.far;
        curtain?.FadeIn(SecondsToFade, delay: 0);
        DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<CharacterMovements>()?.PlayUpToTowerAnimClip();
        yield return Wait.Seconds(SecondsToFade);
        view.SetActive(true);
        Follower.Enabled = false;
        Follower.transform.Position = eye;
        Follower.transform.EulerAngles = new Vector3(tilt, Canvas.IsPortrait ? uprightTurn : 0, 0);
        camera.fieldOfView = fieldOfView;
        camera.far = far;
        yield return Wait.Seconds(SecondsOfBlack);
        curtain?.FadeOut(SecondsToFade, delay: 0);
        surprise.SetActive(true);
        sound.Play();
        yield return Wait.Seconds(seconds);
        curtain?.FadeIn(SecondsToFade, delay: 0);
        yield return Wait.Seconds(SecondsToFade);
        surprise.SetActive(false);
        view.SetActive(false);
        camera.fieldOfView = usualAngle;
        camera.far = usualFar;
        Follower.Enabled = true;
        Follower.ForceUpdate();
        yield return Wait.Seconds(SecondsOfBlack);
        curtain?.FadeOut(SecondsToFade, delay: 0);
        // A thumb that pulls before the curtain is gone would have to pull again.
        yield return Wait.Until(static () => User.GetInput().IsPlaceSeen);
        cutscene.End();
        NoteSeen();
    }
}
