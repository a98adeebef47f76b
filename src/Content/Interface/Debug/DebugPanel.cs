using System.IO;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Content.Loading;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.DevTools;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Remote.Texts;
using static Dunefall.Content.Interface.Debug.DebugLook;

namespace Dunefall.Content.Interface.Debug;

/// <summary>Composes the developers' panel. The button DEBUG in the corner opens it, and its buttons do at once what
/// takes players hours.</summary>
static class DebugPanel
{
    const float ColumnGap = 40;
    const float FoldWidth = 220;

    public static SceneObject Compose()
    {
        SceneObject steps = DebugScreens.Steps(out var stepList);
        SceneObject scenes = DebugScreens.Scenes(out var sceneList);
        SceneObject journeys = DebugScreens.Journeys(out var journeyList);
        SceneObject cameras = DebugScreens.Cameras();
        SceneObject console = DebugScreens.Console();
        SceneObject readings = DebugScreens.Readings(out var latestEvent);
        SceneObject events = DebugScreens.Events(out var keptEvents);
        var left = Grid();
        var right = Grid();
        left.columns = 1;
        SceneObject first = List(left);
        SceneObject others = List(right);
        var vacuum = UnlimitedVacuum();
        var buttons = Buttons(first, others);
        var panel = new UIDebug
        {
            buttonsPanel = (RectTransform)buttons.transform,
            cameraPanel = (RectTransform)cameras.transform, console = console, objects = readings,
            buttonTemplate = ButtonTemplate, leftLayout = left,
            rightLayout = right, resourcesPanel = DebugScreens.Resources,
            expeditionPanel = journeyList, unlimitedHover = vacuum.Get<UIDebugUnlimitedHoover>()!,
            expeditionEnergy = Destinations.Energy,
            ads = LoadingScene.Ads,
        };
        first.Add(Button("Quest Steps", stepList.Show), Button("Scenes", sceneList.Show),
            Button("Next Quest", panel.CompleteNextQuest),
            Button("Previous Level", panel.PreviousLevel),
            Button("Next Level", panel.NextLevel), Button("Restart", panel.Restart),
            Button("Add Resources", panel.AddResources), vacuum,
            Button("Hide UI", panel.HideUI),
            Button("Hide All (Q)", panel.HideEntireUI),
            Button("Console", panel.SwitchConsole),
            Button("Objects", panel.EnableObjects));
        others.Add(Better("Better Pickaxe", Tool.Pickaxe), Better("Better Vacuum", Tool.Hoover),
            Button("Events", keptEvents.SetActive));
        return GameInterface.Screen("Debug", panel, new LocalizationDisableChild(),
            new RealtimeCapture { outputPath = Path.Combine(DataFolder.Root, "pictures") },
            new StoryJump { place = new SceneReference(SceneNames.Home) },
            keptEvents,
            new UIDebugEventLogs { textLogs = latestEvent },
            readings,
            console,
            buttons,
            cameras,
            Fold(panel.ShowButtonsPanel),
            steps,
            scenes,
            journeys,
            events,
            DebugScreens.SavePresets(),
            DebugScreens.Languages(),
            DebugScreens.Pulses());
    }

    /// <summary>Composes the panel for galleries. Nothing is played there, so it only leads to other scenes.</summary>
    public static SceneObject InGallery()
    {
        var scenes = DebugScreens.Scenes(out var list);
        return Ui.OnScreen("Debug", new LocalizationDisableChild(), Fold(list.Show), scenes);
    }

    static SceneObject Buttons(SceneObject first, SceneObject others)
    {
        float width = Canvas.IsPortrait ? (Canvas.PortraitWidth - 2 * Edge - 3 * Margin) / 2 : Width;
        float beside = width + (Canvas.IsPortrait ? Margin : ColumnGap);
        // The button DEBUG and the sliders of the camera lie below the lists. In a wide window they are only below the
        // right one.
        const float below = Margin + Height;
        float belowFirst = Canvas.IsPortrait ? below : 0;
        return Ui.Object("Buttons", Anchor.Fill, new Vector2(-2 * Edge), default,
            new Image { sprite = Sprite.Rounded(Radius), colour = Field, isTouchTarget = true },
            Scrolling(Anchor.FillLeft, new Vector2(width, -2 * Margin - belowFirst), new Vector2(Margin, belowFirst / 2), first),
            Scrolling(Anchor.Fill, new Vector2(-2 * Margin - beside, -2 * Margin - below), new Vector2(beside / 2, below / 2), others));
    }

    /// <summary>Composes the button DEBUG, which is coloured while the panel is open.</summary>
    static SceneObject Fold(System.Action onClick)
    {
        var fold = Button("");
        fold.Get<ButtonData>()!.Init("DEBUG", "DEBUG", state: false, isSwitch: true, _ => onClick());
        Hold(fold, Anchor.BottomRight, new Vector2(-Edge - Margin, Edge + Margin), FoldWidth);
        return fold;
    }

    static SceneObject Better(string label, EquipmentItem tool)
    {
        var better =
            new UIDebugUpEquipLevel { item = new EquipmentItemSerialized(tool, AutoEquip: true, AutoLevelUp: true) };
        var button = Button(label, better.UpEquipLevel);
        button.Add(better);
        return button;
    }

    /// <summary>Composes the switch for a vacuum without limits. Its lamp is green while it is on.</summary>
    static SceneObject UnlimitedVacuum()
    {
        var lamp = new Image { sprite = Sprite.Disc };
        var button = Button("Unlimited vacuum gun (off)");
        var vacuum = new UIDebugUnlimitedHoover { textButton = button.Get<ButtonData>()!.text, image = lamp };
        button.Get<Button>()!.onClick += vacuum.Switch;
        button.Add(vacuum, Ui.Object("Lamp", Anchor.TopRight, new Vector2(14), new Vector2(-6), lamp));
        return button;
    }
}
