using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Interface.Start;

/// <summary>Starts a game scene and reacts to the events of its session: pause, victory, defeat and revival.</summary>
[ExecutionOrder(Turn.World)]
public sealed class AppInit : Component
{
    const string UserKey = "user";
    const int FirstLevel = 1;
    const float SecondsToPauseAfterRevival = 0.35f;
    const float SecondsFromAdToResult = 0.1f;

    /// <summary>Seconds until the first save of a process. That save is slow, so it happens while the screen is still
    /// black.</summary>
    const float SecondsToFirstSave = 0.25f;

    static bool firstAppStartComplete;

    UserSession Session => field ??= User.GetSession();
    UserData Data => field ??= User.GetData();
    UserInput Input => field ??= User.GetInput();

    /// <summary>Raised when the first scene of the process begins.</summary>
    public static event Action? OnAppStarted;

    static AppInit() => ProcessState.OnReset(() =>
    {
        firstAppStartComplete = false;
        OnAppStarted = null;
    });

    protected override void OnCreate()
    {
        DiNodeExternal.Add(Session, UserKey);
        DiNodeExternal.Add(Data, UserKey);
        DiNodeExternal.Add(Input, UserKey);
        Session.onGameFinished += OnGameWin;
        Session.onGameFailed += OnGameLose;
        Session.onRevive += OnPlayerRevive;
        Session.onGamePaused += OnGamePaused;
        Session.onGameResume += OnGameResume;
        Application.PauseChanged += OnApplicationPaused;
    }

    protected override void OnStart()
    {
        if (!firstAppStartComplete)
        {
            AdvertisingAdapter.ShowBanner();
            firstAppStartComplete = true;
            Plovex.trackApplicationLoaded();
            OnAppStarted?.Invoke();
            this.DelayCall(SecondsToFirstSave, Data.SaveData);
        }
        InitializeGame();
    }

    /// <summary>Stops all tweens, also those of objects that outlive the scene. Such objects must set the final values
    /// themselves.</summary>
    protected override void OnDestroy()
    {
        Tweening.KillAll();
        // The next scene may have nothing that could end a pause.
        Session.ResumeGame();
        if (TimeStaticService.isTimeScaleChanged)
            TimeStaticService.SetTimescale(1);
        Session.onGameFinished -= OnGameWin;
        Session.onGameFailed -= OnGameLose;
        Session.onRevive -= OnPlayerRevive;
        Session.onGamePaused -= OnGamePaused;
        Session.onGameResume -= OnGameResume;
        Application.PauseChanged -= OnApplicationPaused;
    }

    public void InitializeGame()
    {
        UIManager.GetModule<UISettings>()?.InitializeSettings();
        if (!Settings.GetSettings().isDebug)
            UIManager.GetModule<UIRateUs>()?.InitializeRateUs();
        UIMoneys.UpdateAllMoneys(moneyType: MoneyType.SoftCurrency);
        UIMoneys.UpdateAllMoneys(moneyType: MoneyType.HardCurrency);
        UIManager.GetModule<UITransition>()?.FadeOut(ignoreTimescale: true);
        Input.inputEnabled = true;
    }

    void OnGameWin()
    {
        Input.inputEnabled = false;
        if (DiNodeExternal.TryGet(out ILevelLoader? loader))
            loader.CompleteLevel();
        Data.AcceptSessionMoneys(MoneyType.SoftCurrency);
        ShowResult(UIManager.GetModule<UIFinish>(), "finish");
        Data.SaveData();
    }

    void OnGameLose()
    {
        Input.inputEnabled = false;
        ShowResult(UIManager.GetModule<UIFailed>(), "failed");
        Data.SaveData();
    }

    void OnGamePaused() => TimeStaticService.SetTimescale(0);
    void OnGameResume() => TimeStaticService.SetTimescale(1);

    void OnPlayerRevive()
    {
        UIManager.GetModule<UITransition>()?.FadeInAndOut(0.4f, 0.9f);
        Tweening.CallAfter(SecondsToPauseAfterRevival, () =>
        {
            CameraHandler.GetInstance().mainCameraFollower.Enabled = true;
            Session.PauseGame();
        });
    }

    /// <summary>Shows the result of a level. From the second level on, an advertisement comes first.</summary>
    void ShowResult(ResultScreen? screen, string place)
    {
        if (DiNodeExternal.TryGet(out ILevelInfo? level) && level.currentSceneID > FirstLevel)
            AdvertisingAdapter.ShowInterstitialAd(place,
                () => this.DelayCall(SecondsFromAdToResult, () => screen?.Show()));
        else
            screen?.Show();
    }

    static void OnApplicationPaused(bool isPaused) => UIManager.GetModule<UIHome>()?.OnPaused(isPaused);
}
