using System.Text.Json;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;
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

/// <summary>The developers' panel. It gives the hero items and levels, switches parts of the game off, and leads to any
/// place at once.</summary>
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

    /// <summary>The part of the panel that can be folded away.</summary>
    public required RectTransform buttonsPanel;

    /// <summary>Sliders for the camera.</summary>
    public required RectTransform cameraPanel;

    /// <summary>Shows the latest lines of the log.</summary>
    public required SceneObject console;

    /// <summary>A button with a <see cref="ButtonData"/> component.</summary>
    public required Template buttonTemplate;
    public required GridLayout leftLayout;
    public required GridLayout rightLayout;

    /// <summary>Shows measurements during the game, such as the frame rate.</summary>
    public required SceneObject objects;

    /// <summary>A panel with a <see cref="UIDebugResourcesPanel"/> component.</summary>
    public required Template resourcesPanel;
    public required UIElement expeditionPanel;
    public required UIDebugUnlimitedHoover unlimitedHover;
    public required ExpeditionEnergy expeditionEnergy;
    public required ADSettings ads;

    /// <summary>True if advertisements are on after the end of this scene.</summary>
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
        // Two components with the same key would overwrite each other's records without any message.
        if (SaveableExtension.KeysContainer?.keyComponentBinding is { } keys)
            RemoteExtension.HasDuplicates([.. keys.Keys], one => keys[one]);
    }

    protected override void Update()
    {
        if (Settings.GetSettings().isDebug && Keys.writer is null && Keys.WentDown(HideKey))
            HideEntireUI();
    }

    /// <summary>Hides signs that appear in the world while the rest of the interface is hidden.</summary>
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
        MovementSpeed = speedPreset, ExtractionDamage = damagePreset, VaccumGunForce = vacuumGunForcePreset,
    }));

    // Methods that show and hide parts of the interface

    /// <summary>Hides everything except the world, for example to take pictures, or shows it again.</summary>
    public void HideEntireUI()
    {
        UIHiden = !UIHiden;
        Hide(UIManager.instance!.sceneObject.EnsureComponent<CanvasGroup>());
        WorldSigns.Show(!UIHiden);
        // HideUI may have hidden this panel, too. In that case, nothing else could bring it back.
        if (!UIHiden)
            HideGame();
        DiNodeExternal.Get<NavmeshArrow>()?.sceneObject.SetActive(!UIHiden);
    }

    /// <summary>Hides the interface on the screen, or shows it again. Signs in the world stay visible.</summary>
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

    // Methods that lead to other places and steps of the game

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

    void Hide(CanvasGroup group)
    {
        group.alpha = UIHiden ? 0 : 1;
        group.interactable = !UIHiden;
    }

    static void Switch(SceneObject one) => one.SetActive(!one.ActiveSelf);
}
