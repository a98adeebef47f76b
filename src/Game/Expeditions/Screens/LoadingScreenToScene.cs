using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;

namespace Dunefall.Game.Expeditions.Screens;

/// <summary>Covers the screen on the way to another scene, with a bar that fills while the scene is loaded.</summary>
public sealed class LoadingScreenToScene : Component, ICurtain
{
    const int FirstGameScene = 1;

    /// <summary>Progress at which a scene is loaded and waits to be activated.</summary>
    const float LoadedProgress = 0.9f;
    const float FrontBarLag = 0.03f;

    /// <summary>Seconds for which the screen stays at least after the new scene has begun.</summary>
    const float MinSeconds = 0.15f;

    const float SecondsToLift = 0.35f;

    static bool isOnTheWay;

    SceneLoading? asyncOperation;

    /// <summary>Seconds after which the screen goes even if the picture isn't complete yet.</summary>
    public float maxSeconds = 0.7f;
    public required SceneObject content;
    public required CanvasGroup curtain;
    public required Slider slider;
    public required Slider sliderBack;

    public bool HasSetOut => asyncOperation is not null;
    public bool IsDown => content.ActiveSelf;

    /// <summary>True from the departure until the new scene is visible. The player can't travel anywhere else
    /// meanwhile.</summary>
    public bool IsTravelling => HasSetOut || IsDown;

    static LoadingScreenToScene() => ProcessState.OnReset(() => isOnTheWay = false);

    protected override void OnCreate() => User.GetInput().curtains.Add(this);

    /// <summary>Keeps the screen covered while the new scene begins.</summary>
    protected override void OnStart()
    {
        if (!isOnTheWay)
            return;
        isOnTheWay = false;
        Cover();
        slider.Value = sliderBack.Value = 1;
        StartRoutine(Arrive());
    }

    protected override void OnDestroy() => User.GetInput().curtains.Remove(this);

    /// <summary>Loads a scene while the current one goes on. A game that is saved from now on continues in the new
    /// scene.</summary>
    public void SetAsyncOperation(string sceneName, WayIn wayIn) => asyncOperation = SceneLoadUtility.TravelTo(
        SceneLoadUtility.HasSceneName(sceneName) ? sceneName : SceneLoadUtility.SceneNameFromIndex(FirstGameScene),
        wayIn);

    /// <summary>Calls off the travel. Once the screen is covered, it is too late for that.</summary>
    public void ResetAsync()
    {
        if (asyncOperation is null || IsDown)
            return;
        SceneLoadUtility.StayHere();
        asyncOperation = null;
    }

    public void LoadingScreen()
    {
        if (asyncOperation is null)
        {
            Log.Error("Async = null! Nothing says which scene comes next, so the game stays in this one.", this);
            return;
        }
        User.GetData().SaveData();
        Cover();
        UIManager.GetModule<UIGame>()?.Hide();
        UIManager.GetModule<UIMoneys>()?.SetOverlayHightlight(false);
        StartRoutine(Fill(asyncOperation));
    }

    IEnumerator<Wait> Fill(SceneLoading loading)
    {
        for (float timer = 0; timer < 1;)
        {
            if (timer < loading.Progress / LoadedProgress)
                timer += GameTime.unscaledDeltaTime;
            slider.Value = timer < 1 ? timer - FrontBarLag : timer;
            sliderBack.Value = timer;
            yield return Wait.Frame;
        }
        // Saves again, because items may have flown into the bag meanwhile.
        User.GetData().SaveData();
        loading.AllowActivation = isOnTheWay = true;
    }

    /// <summary>Uncovers the new scene. The black sheet with which every scene begins isn't needed and stays
    /// invisible.</summary>
    IEnumerator<Wait> Arrive()
    {
        var sheet = UIManager.GetModule<UITransition>();
        sheet?.KillFadeTween();
        double latest = GameTime.realTime + maxSeconds;
        yield return Wait.RealSeconds(MinSeconds);
        while (Screen.isAtWork && GameTime.realTime < latest)
            yield return Wait.Frame;
        sheet?.cameraBlackFade.colour = Colour.Black.WithAlpha(0);
        curtain.TweenAlpha(0, SecondsToLift).SetUnscaled().OnComplete(() =>
        {
            content.SetActive(false);
            curtain.alpha = 1;
        });
    }

    void Cover()
    {
        sceneObject.EnsureComponent<Canvas>().ComeToFront();
        content.SetActive(true);
    }
}
