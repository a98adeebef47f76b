using System.Text.Json;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.DevTools;

/// <summary>The developers' panel: it gives items and levels, switches parts of the game off and leads anywhere at
/// once.</summary>
public sealed partial class UIDebug : UIElement
{
    const string SaveKey = "debug_save_data";
    const char HideKey = 'Q';

    public sealed class SaveData
    {
        public bool ShowAD;
        public bool UnlimitedVaccumGun;
        public int MovementSpeed;
        public int ExtractionDamage;
        public int VaccumGunForce;
    }

    CharacterInventory? characterInventory;

    /// <summary>What folds away, and the sliders for the camera.</summary>
    public required RectTransform buttonsPanel;
    public required RectTransform cameraPanel;

    /// <summary>The latest lines of the log.</summary>
    public required SceneObject console;

    /// <summary>With a <see cref="ButtonData"/>.</summary>
    public required Template buttonTemplate;
    public required GridLayout leftLayout;
    public required GridLayout rightLayout;

    /// <summary>What is measured while the game runs.</summary>
    public required SceneObject objects;

    /// <summary>With a <see cref="UIDebugResourcesPanel"/>.</summary>
    public required Template resourcesPanel;
    public required UIElement expeditionPanel;
    public required UIDebugUnlimitedHoover unlimitedHover;
    public required ExpeditionEnergy expeditionEnergy;
    public required ADSettings ads;

    /// <summary>Whether there are advertisements after this scene.</summary>
    public bool adState = true;

    public bool UIHiden { get; private set; }
    public SceneObject Console => console;

    protected override void OnCreate()
    {
        buttonsPanel.sceneObject.SetActive(false);
        cameraPanel.sceneObject.SetActive(false);
        console.SetActive(Settings.GetSettings() is { isDebug: true, useConsole: true });
        CreateButtons();
    }

    protected override void OnStart()
    {
        _ = DiNodeExternal.TryGet(out characterInventory);
        SaveServicePrefs.onSaveCallback += Save;
        Load();
        // They would overwrite each other in silence.
        if (SaveableExtension.KeysContainer?.keyComponentBinding is { } keys)
            RemoteExtension.HasDuplicates([.. keys.Keys], one => keys[one]);
    }

    protected override void Update()
    {
        if (Settings.GetSettings().isDebug && Keys.writer is null && Keys.WentDown(HideKey))
            HideEntireUI();
    }

    /// <summary>What comes up in the world while everything is hidden is hidden, too.</summary>
    protected override void LateUpdate()
    {
        if (!UIHiden)
            return;
        foreach (var sheet in Canvas.All)
            if (sheet.isInWorld && sheet.camera == null)
                sheet.camera = CameraHandler.GetInstance().worldUICamera;
    }

    protected override void OnDestroy()
    {
        SaveServicePrefs.onSaveCallback -= Save;
        ads.enableAds = adState;
    }

    public void Load()
    {
        if (SaveServicePrefs.GetString(SaveKey) is not { Length: > 0 } text)
            return;
        try
        {
            var saved = RecordJson.Read<SaveData>(text);
            disableADButton.Click(!saved.ShowAD);
            unlimitedHover.SetValue(saved.UnlimitedVaccumGun);
            if (saved.ExtractionDamage >= 1)
                SetDamageButton(saved.ExtractionDamage);
            if (saved.MovementSpeed >= 1)
                SetSpeedButton(saved.MovementSpeed);
            if (saved.VaccumGunForce >= 1)
                SetVaccumGunForceButton(saved.VaccumGunForce);
        }
        catch (JsonException error)
        {
            Log.Error($"\"{SaveKey}\" can't be read: {error.Message}", this);
        }
    }

    public void Save() => SaveServicePrefs.SetString(SaveKey, RecordJson.Write(new SaveData
    {
        ShowAD = ads.enableAds, UnlimitedVaccumGun = unlimitedHover.IsUnlimited,
        MovementSpeed = speedPreset, ExtractionDamage = damagePreset, VaccumGunForce = vaccumGunForcePreset,
    }));

    // What is seen

    /// <summary>Everything but the world, for pictures.</summary>
    public void HideEntireUI()
    {
        UIHiden = !UIHiden;
        Hide(UIManager.instance!.sceneObject.EnsureComponent<CanvasGroup>());
        WorldSigns.Show(!UIHiden);
        // Otherwise nothing could bring back what HideUI hid, this panel among it.
        if (!UIHiden)
            HideGame();
        DiNodeExternal.Get<NavmeshArrow>()?.sceneObject.SetActive(!UIHiden);
    }

    /// <summary>What stands in the world stays.</summary>
    public void HideUI()
    {
        if (User.GetSession().sessionState != SessionStates.running)
            return;
        UIHiden = !UIHiden;
        HideGame();
    }

    public void SwitchConsole() => Switch(console);
    public void EnableObjects() => Switch(objects);

    public void ShowButtonsPanel()
    {
        Switch(buttonsPanel.sceneObject);
        Switch(cameraPanel.sceneObject);
    }

    // Where the game is

    public void PreviousLevel() => SceneLoadUtility.LoadLastScene();
    public void NextLevel() => SceneLoadUtility.LoadNextScene();
    public void Restart() => SceneLoadUtility.RestartScene();
    public void CompleteNextQuest() => DiNodeExternal.Get<QuestStepDebug>()?.CompleteNextQuest();
    public void AddResources() => characterInventory?.Debug_AddAllItems();

    void HideGame()
    {
        Hide(canvas);
        foreach (var screen in (UIElement?[])[UIManager.GetModule<UIGame>(), UIManager.GetModule<UIStart>()])
            if (screen is not null)
                Hide(screen.canvas);
    }

    void Hide(CanvasGroup group) => (group.alpha, group.interactable) = (UIHiden ? 0 : 1, !UIHiden);

    static void Switch(SceneObject one) => one.SetActive(!one.ActiveSelf);
}
