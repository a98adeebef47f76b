using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Quests.Moments;

/// <summary>Shows the view from a high place to something far beyond the village. The screen fades to black before and
/// after it.</summary>
public sealed class FarView : Moment
{
    const float SecondsToFade = 0.4f;
    const float SecondsOfBlack = 0.7f;

    /// <summary>The scenery of the view, which may have its own ground and light. Switched off at all other
    /// times.</summary>
    public required SceneObject view;

    /// <summary>Switched on when the player can see the view, so that he doesn't miss its beginning.</summary>
    public required SceneObject surprise;
    public required AudioSource sound;

    /// <summary>Where the camera stands.</summary>
    public required Vector3 eye;

    /// <summary>Degrees by which the camera looks down.</summary>
    public float tilt;
    public float fieldOfView;

    /// <summary>Metres up to which the camera draws the view.</summary>
    public float far;

    /// <summary>Degrees by which the camera turns on an upright screen, which shows less, to keep the main event in the
    /// middle.</summary>
    public float uprightYaw;

    /// <summary>Seconds for which the player sees the view.</summary>
    public float seconds = 6.4f;

    static TransformFollower Follower => CameraHandler.GetInstance().mainCameraFollower;

    protected override float Delay => 2.4f;

    /// <summary>Aims the camera as long as the view is there. If the player changes the shape of the window meanwhile,
    /// the camera would otherwise zoom as if it showed the hero.</summary>
    protected override void LateUpdate()
    {
        if (!view.ActiveSelf)
            return;
        Follower.transform.EulerAngles = new Vector3(tilt, Canvas.IsPortrait ? uprightYaw : 0, 0);
        CameraHandler.GetInstance().mainCamera.fieldOfView = fieldOfView;
    }

    protected override IEnumerator<Wait> Play()
    {
        var cutscene = Cutscene.Begin();
        var curtain = UIManager.GetModule<UITransition>();
        var camera = CameraHandler.GetInstance().mainCamera;
        var usualFar = camera.far;
        curtain?.FadeIn(SecondsToFade, delay: 0);
        DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<CharacterMovements>()?.PlayUpToTowerAnimClip();
        yield return Wait.Seconds(SecondsToFade);
        view.SetActive(true);
        Follower.Enabled = false;
        Follower.transform.Position = eye;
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
        CameraHandler.GetInstance().ShowHero();
        camera.far = usualFar;
        Follower.Enabled = true;
        Follower.ForceUpdate();
        yield return Wait.Seconds(SecondsOfBlack);
        curtain?.FadeOut(SecondsToFade, delay: 0);
        // A finger that starts to steer before the curtain is gone would have no effect and have to start again.
        yield return Wait.Until(static () => User.GetInput().IsPlaceSeen);
        cutscene.End();
        NoteSeen();
    }
}
