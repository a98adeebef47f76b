using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Interface;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player;
using Dunefall.Game.Sounds;
using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Game.Expeditions.Screens;

/// <summary>Takes the player from the village to the map, from there on a journey and back home. Every scene has one.
/// The story can lead the player to a destination with a <see cref="TutorialPreset"/>, which is saved across
/// scenes.</summary>
public sealed class UIExpedition : UIElement, ISaveable
{
    /// <summary>How the story leads the player to a destination on the map.</summary>
    public sealed class TutorialPreset
    {
        public bool enable;
        public LocationType location = LocationType.Loneranch;

        /// <summary>Shows a finger at the map button.</summary>
        public bool showFingerOnButton;

        /// <summary>Blocks everything on the map but this destination, and makes the journey free.</summary>
        public bool lockInput;

        /// <summary>Lets the map fly to the destination and open it.</summary>
        public bool cameraToLocation;

        /// <summary>Keeps the preset after the journey has begun.</summary>
        public bool replayTutorial;

        /// <summary>Shows a hint in the village until the player has opened the map.</summary>
        public bool enableFadePanel;

        /// <summary>Seconds before the hint appears.</summary>
        public float fadePanelShowDelay;
    }

    public sealed class SaveData
    {
        public TutorialPreset preset = new();
        public List<LocationType> openLocations = [];
        public LocationType enterLocation;
    }

    const string SaveKey = "expedition_map_tutorial_save";
    const float SecondsToMap = 0.5f;
    const float SecondsToHint = 0.5f;

    readonly List<LocationType> openLocations = [];

    bool isShow;
    MovementEngine? movementEngine;
    ExpeditionMap3d? expeditionMap3;
    LocationType enterLocation;
    TutorialPreset tutorialPreset = new() { location = LocationType.Home };

    public required SceneReference homeScene;
    public required SceneReference mapScene;

    /// <summary>Further scenes, besides the village, that aren't journeys.</summary>
    public List<SceneReference> sceneNameInclude = [];

    /// <summary>Opens the map as soon as the scene begins, for the scene of the map itself.</summary>
    public bool showOnStart;

    /// <summary>The map button among the game's controls.</summary>
    public required Button buttonExpedition;
    public required SceneObject tutorial;
    public required CanvasGroup tutorialPanel;
    public required ExpeditionEnergyBar energyBar;
    public required UIExpeditionFade map;
    public required UIExpeditionPopup popup;
    public required UIExpeditionInfo uIExpeditionInfo;
    public required LoadingScreenToScene loadingScreenToScene;

    /// <summary>Called when the energy bar has appeared.</summary>
    public Action? onShowCallback;

    /// <summary>Raised when the player opens the map.</summary>
    public static event Action? OnShow;

    /// <summary>Raised when the player asks to go home, and before every question about travelling.</summary>
    public static event Action? onHomeClick;

    static UIExpedition() => ProcessState.OnReset(() =>
    {
        OnShow = null;
        onHomeClick = null;
    });

    SaveableKeySource ISaveable.Source => SaveableKeySource.ExternalSave;

    public bool IsMapScene => SceneManager.Active.Name == mapScene;
    public string MapScenePath => mapScene;
    public string HomeSceneName => homeScene;
    public TutorialPreset GetTutorialPreset => tutorialPreset;
    public UIExpeditionFade Map => map;
    public UIExpeditionPopup Popup => popup;
    public ExpeditionData? ExpeditionData => Visit?.Data;
    public bool IsExpeditionGoalComplete => Visit?.CurrentExpeditionData.GoalData.IsComplete == true;

    static ExpeditionSceneService? Visit => World.actualWorld?.GetInChildren<ExpeditionSceneService>();

    public bool IsExpedition() => SceneManager.Active.Name != homeScene
        && !sceneNameInclude.Exists(static one => one == SceneManager.Active.Name);

    protected override void OnCreate()
    {
        this.SetKey(SaveKey);
        if (DiNodeExternal.TryGet(out PlayerRoot? player))
            movementEngine = player.GetInChildren<MovementEngine>(includeInactive: true);
        DiNodeExternal.TryGet(out expeditionMap3);
        SceneManager.Find<UIVillagersCountInfo>(includeInactive: true)?.SetEnable(!IsExpedition());
        map.onShow += () => Swap(toMap: true);
        map.onHide += () => Swap(toMap: false);
        UpdateButtons(IsExpedition());
        User.GetInput().settings.vizualizeJoystick = !IsMapScene;
    }

    protected override void OnStart()
    {
        if (showOnStart)
            Show();
        Load();
    }

    public object Save() =>
        new SaveData { preset = tutorialPreset, openLocations = openLocations, enterLocation = enterLocation };

    // Opening and closing the map

    public override void Show()
    {
        if (isShow)
            return;
        isShow = true;
        tutorialPanel.sceneObject.SetActive(false);
        tutorialPreset.enableFadePanel = false;
        popup.Hide();
        UIManager.GetModule<UIGame>()?.Hide();
        tutorial.SetActive(false);
        map.FadeAnimation(isShow: true, SecondsToMap, enableFade: false);
        AudioManager.Instance?.SetMusicFilter();
        AudioManager.Instance?.SetSFXLowVolume();
        OnShow?.Invoke();
        Tweening.CallAfter(SecondsToMap, () =>
        {
            energyBar.Show();
            onShowCallback?.Invoke();
        }, target: this);
    }

    public override void Hide()
    {
        if (isShow)
            GiveBack();
    }

    /// <summary>Takes the player from the village to the map. While the last trip isn't quite over, gives him control
    /// back instead.</summary>
    public void OnShowClick()
    {
        if (loadingScreenToScene.HasSetOut)
            return;
        if (loadingScreenToScene.IsDown)
        {
            GiveBack();
            return;
        }
        Show();
        GoTo(mapScene);
    }

    /// <summary>Takes the player from the map to the village. On a journey he is asked first.</summary>
    public void OnHomeClick()
    {
        if (loadingScreenToScene.IsTravelling)
            return;
        if (IsExpedition())
        {
            ShowPopup(SceneManager.Active.Name, ExpeditionData!);
            return;
        }
        Hide();
        GoTo(homeScene);
    }

    public void ShowPopup(string sceneName, ExpeditionData data)
    {
        onHomeClick?.Invoke();
        popup.Show(sceneName, GetTypePopup(data), data);
    }

    public TypeScreen GetTypePopup(ExpeditionData data)
    {
        if (!IsExpedition())
            return TypeScreen.Enter;
        return IsExpeditionGoalComplete && data.EventName != "" ? TypeScreen.Complete : TypeScreen.Leave;
    }

    public void ShowExpeditionInfo(bool enable)
    {
        if (enable)
            uIExpeditionInfo.Show();
        else
            uIExpeditionInfo.Hide();
    }

    // Guidance by the story

    public void SetTutorial(TutorialPreset preset)
    {
        tutorialPreset = preset;
        tutorial.SetActive(preset is { enable: true, showFingerOnButton: true });
        Tweening.KillOf(tutorialPanel);
        tutorialPanel.alpha = 0;
        bool hasHint = preset is { enable: true, enableFadePanel: true } && !IsMapScene;
        tutorialPanel.sceneObject.SetActive(hasHint);
        if (hasHint)
            tutorialPanel.TweenAlpha(1, SecondsToHint).SetDelay(preset.fadePanelShowDelay);
        if (!preset.enable)
            return;
        expeditionMap3?.SetTutorialLocation(preset.location);
        AddOpenLocationToSave(preset.location);
    }

    public void ResetTutorial()
    {
        tutorialPreset = new() { location = LocationType.Home };
        tutorial.SetActive(false);
        tutorialPanel.sceneObject.SetActive(false);
    }

    public void AddOpenLocationToSave(LocationType type)
    {
        if (!openLocations.Contains(type))
            openLocations.Add(type);
    }

    /// <summary>Chooses the destination at which the map opens.</summary>
    public void SetEnterLocation(LocationType type) => enterLocation = type;
    public void SetEnterLocationHome() => SetEnterLocation(LocationType.Home);

    public void DisableExpeditionButton()
    {
        buttonExpedition.interactable = false;
        buttonExpedition.sceneObject.SetActive(false);
    }

    void Load()
    {
        if (!this.LoadData(out SaveData? saved))
            return;
        enterLocation = saved.enterLocation;
        if (!saved.preset.enable)
            ResetTutorial();
        else if (IsExpedition())
            tutorialPreset = saved.preset;
        else
            SetTutorial(saved.preset);
        foreach (var place in saved.openLocations)
            if (expeditionMap3 is null)
                // Only the map's own scene can open the destination, so it stays in the save until then.
                AddOpenLocationToSave(place);
            else
                expeditionMap3.UnlockLocation(place);
        expeditionMap3?.MoveToLocation(enterLocation);
    }

    /// <summary>Gives the player control again, on whichever trip he was about to go.</summary>
    void GiveBack()
    {
        isShow = false;
        expeditionMap3?.DragTransform.SetDisableMove(false);
        UIManager.GetModule<UIGame>()?.Show();
        popup.Hide();
        map.FadeAnimation(isShow: false, SecondsToMap, enableFade: false);
        if (!IsMapScene)
        {
            AudioManager.Instance?.SetDefaultMusicFilter();
            AudioManager.Instance?.SetDefaultSFXVolume();
        }
        energyBar.Hide();
        onScreenClose?.Invoke();
    }

    void Swap(bool toMap)
    {
        movementEngine?.disable = toMap;
        UpdateButtons(toMap || IsExpedition());
        expeditionMap3?.SetEnable(toMap);
    }

    void UpdateButtons(bool isAway)
    {
        buttonExpedition.interactable = !isAway;
        buttonExpedition.sceneObject.SetActive(!isAway);
    }

    void GoTo(string scene)
    {
        loadingScreenToScene.SetAsyncOperation(scene, WayIn.WhereHeStood);
        loadingScreenToScene.LoadingScreen();
    }
}
