/*
 * Builds the developers' tools as one tree of objects: a field with two scrolling lists of
 * buttons, the windows they open, and the controls and readings beside the game. Compose makes the
 * windows first and collects, through out parameters, the elements that open them. It then creates
 * the UIDebug component that refers to those parts, and fills the lists last, because many buttons
 * call methods of that component. InGallery reuses the list of scenes without UIDebug. Sizes and
 * button shapes come from DebugLook, so a change there moves the columns computed here.
 */
using System.IO;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Content.Loading;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Remote.Texts;
using static Dunefall.Content.Interface.Debug.DebugLook;

namespace Dunefall.Content.Interface.Debug;

/// <summary>Composes the developers' panel. The button DEBUG in the corner opens it, and its buttons do at once what
/// takes players hours.</summary>
static class DebugPanel
{
    /// <summary>
    /// Separates the columns in a wide window; the portrait layout uses Margin instead.
    /// </summary>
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
        // The left list must stay one button wide, because Rest starts the right list just past a
        // single column.
        left.columns = 1;
        SceneObject first = List(left);
        SceneObject others = List(right);
        var vacuum = UnlimitedVacuum();
        // The lists are still empty here. The scroll views hold the same two objects, so buttons
        // added further down appear in them.
        var buttons = Buttons(first, others);
        // Most parts are passed as live objects that must also be placed in the tree below. The
        // resources screen is passed as a template instead, since it is built anew when opened.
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
        // Each action is bound to a method of an object that already exists, so this has to follow
        // the creation of panel.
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
        // keptEvents and the holder of latestEvent sit on the panel's own object, while their
        // labels lie in the events window and the readings, which both start inactive.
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
        // The button DEBUG opens the list directly here, as there is no field of buttons to
        // unfold.
        var scenes = DebugScreens.Scenes(out var list);
        return Ui.OnScreen("Debug", new LocalizationDisableChild(), Fold(list.Show), scenes);
    }

    /// <summary>Composes the field with both lists. The button DEBUG and the sliders of the camera lie below them. In a
    /// wide window they are only below the right one.</summary>
    static SceneObject Buttons(SceneObject first, SceneObject others)
    {
        const float below = Margin + Height;
        const float narrow = 348;
        var left = Scrolling(Anchor.FillLeft, default, default, first);
        left.Add(new ScreenPlace { wide = Left(Width, 0), portrait = Left(narrow, below) });
        var right = Scrolling(Anchor.Fill, default, default, others);
        right.Add(new ScreenPlace { wide = Rest(Width + ColumnGap), portrait = Rest(narrow + Margin) });
        return Ui.Object("Buttons", Anchor.Fill, new Vector2(-2 * Edge), default,
            new Image { sprite = Sprite.Rounded(Radius), colour = Field, isTouchTarget = true }, left, right);

        // Size is relative to the field. With below = 86 the list is 134 shorter than the field
        // and its centre is 43 higher, which leaves 24 above it and 110 beneath it: the button,
        // with a margin on both sides.
        static ScreenPlace.Corner Left(float width, float below) =>
            new(Anchor.FillLeft, Margin, below / 2, new Vector2(width, -2 * Margin - below));

        // Fills what the left column leaves. With beside = 460 the list is 508 narrower than the
        // field and shifted right by 230, so it begins at 484 (24 + 420 + 40) and ends 24 before
        // the right edge.
        static ScreenPlace.Corner Rest(float beside) =>
            new(Anchor.Fill, beside / 2, below / 2, new Vector2(-2 * Margin - beside, -2 * Margin - below));
    }

    /// <summary>Composes the button DEBUG, which is coloured while the panel is open.</summary>
    static SceneObject Fold(System.Action onClick)
    {
        // The button starts without a label or action; Init supplies both and makes it a switch
        // that is off.
        var fold = Button("");
        fold.Get<ButtonData>()!.Init("DEBUG", "DEBUG", state: false, isSwitch: true, _ => onClick());
        // The field is inset by Edge, so Edge + Margin puts the button Margin inside the field's
        // corner.
        Hold(fold, Anchor.BottomRight, new Vector2(-Edge - Margin, Edge + Margin), FoldWidth);
        return fold;
    }

    /// <summary>
    /// The component is created before its button, whose action is bound to it, and then joins the
    /// button's object so that it is part of the scene.
    /// </summary>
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
        // A button made from a label alone has no action, so the switch subscribes to the click
        // itself. It also holds the button's label and the lamp, to show its state.
        button.Get<Button>()!.onClick += vacuum.Switch;
        button.Add(vacuum, Ui.Object("Lamp", Anchor.TopRight, new Vector2(14), new Vector2(-6), lamp));
        return button;
    }
}
