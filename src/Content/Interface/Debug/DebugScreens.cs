/*
 * Builds the windows, row templates and overlays of the developers' panel from the parts in
 * DebugLook. Lists of steps, scenes, journeys and languages are filled at once from the game's
 * data, while saves, pulses and resources hand their component a template for rows. A label, field
 * or slider is created once and given both to the component that works with it and to the layout
 * that shows it; two separate instances would break that link. Out parameters hand the caller what
 * it needs to open a window or to place a component.
 */
using System.Linq;
using Dunefall.Content.Journeys;
using Dunefall.Content.Quests;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Remote;
using Dunefall.Game.Reports;
using static Dunefall.Content.Interface.Debug.DebugLook;

namespace Dunefall.Content.Interface.Debug;

/// <summary>Composes the screens that the developers' panel opens, and the readings that it shows beside the
/// game.</summary>
static class DebugScreens
{
    /// <summary>
    /// Has to hold the widest row: a journey takes 230 + 440 + 140 and two gaps of 8, which is 826,
    /// and a pulse takes 816.
    /// </summary>
    const float WideRow = 860;

    // Screens that lead to another step, scene or journey

    public static SceneObject Steps(out UIElement screen) =>
        Choices("Quest Steps", out screen,
            [.. VillageStory.Line.Steps.Select(static (step, i) =>
                Button($"{i + 1}  {step.Key}", () => StoryJump.To(step.Key)))]);

    /// <summary>
    /// The list is read once, when the window is composed, so scenes added to it later get no
    /// button.
    /// </summary>
    public static SceneObject Scenes(out UIElement screen) =>
        Choices("Scenes", out screen,
            [.. SceneManager.List.Select(static scene =>
            Button(scene.Name, () => SceneLoadUtility.LoadScene(scene.Name)))]);

    public static SceneObject Journeys(out UIElement screen) =>
        Choices("Expeditions", out screen, [.. Destinations.Places.Select(static data =>
        {
            // The slot and the arrows share this choice, so pressing an arrow changes the very
            // object that the slot holds when GO is pressed.
            var choice = new UIChoice { label = new Label() };
            var slot = new ExpeditionDebugSlot { expedition = data, label = new Label(), dropdown = choice };
            return Row(slot, Name(slot.label, 230), Choice(choice, 440), Narrow(Button("GO", slot.GO), 140));
        })], WideRow);

    /// <summary>
    /// The out parameter is assigned inside the call, so the caller receives the same panel that
    /// Window places on the screen and that its Close button hides.
    /// </summary>
    static SceneObject Choices(string title, out UIElement screen, ReadOnlySpan<EngineObject> buttons,
        float width = Width) =>
        Window(title, screen = new UIPanel(), List(Grid(width), buttons));

    // Screens that change something

    public static SceneObject SavePresets()
    {
        var list = List(Grid());
        var name = new TextField { label = new Label(), text = "My save" };
        // Each set of names is one string with a line break between names and none at the end;
        // keep that form when adding one.
        var names = new NamesDatabase
        {
            femaleNamesAsset = "Clover\nHazel\nIvy\nOlive\nPoppy\nRosemary\nSaffron\nViolet\nWillow",
            maleNamesAsset = "Aspen\nBasil\nCliff\nForest\nJasper\nReed\nRowan\nSorrel\nThorn",
        };
        var screen = new UISavePresets
        {
            slotsConfig = new SavePresetsConfig { name = "Save Presets" },
            presetsPanel = (RectTransform)list.transform, saveFileName = name, names = names,
            slotTemplate = new Template("Save", static () =>
            {
                // Built anew for each instance, so slots don't share a label. The slot component
                // takes over the button's own label for the name of the save.
                var button = Button("");
                button.Add(new UISavePresetSlot { saveName = button.Get<ButtonData>()!.text });
                return button;
            }),
        };
        // Joins the list's own object as a component, so it takes no cell in the grid.
        list.Add(names);
        // The field beside the button is the one that screen holds as saveFileName.
        return Window("Save Presets", screen, list,
            AtLowerEdge(Writing(name, Width), Button("Save under this name", screen.SaveCurrent)));
    }

    public static SceneObject Languages()
    {
        var current = new Label { size = TextSize };
        // The first slot is marked by isSwitchLanguage and names no language. The loop below adds
        // a button for each value of the enum, so a new language appears without a change here.
        var list = List(Grid(), Language(new UILocalizationDebugSlot { isSwitchLanguage = true, text = new Label() }));
        foreach (var language in Enum.GetValues<PlovexLanguage>())
            list.Add(Language(new UILocalizationDebugSlot { language = language, text = new Label() }));
        return Window("Language", new UILocalizationDebug { currentLanguage = current }, list,
            Ui.Object("Current", Anchor.TopRight, new Vector2(Width, 80), new Vector2(-Margin, -10), current));
    }

    /// <summary>
    /// Puts the slot on a button and replaces the label it came with by the button's label, which
    /// is the one on display.
    /// </summary>
    static SceneObject Language(UILocalizationDebugSlot slot)
    {
        var button = Button("");
        slot.text = button.Get<ButtonData>()!.text;
        button.Add(slot);
        return button;
    }

    public static SceneObject Pulses()
    {
        var list = List(Grid(WideRow));
        var screen = new PulseDebugPopup
        {
            content = (RectTransform)list.transform,
            slotTemplate = new Template("Pulse", static () =>
            {
                // The labels and fields have to be created inside the template; otherwise all rows
                // would show and edit the same values.
                var slot = new PulseDebugSlot
                {
                    nameText = new Label(), minValue = new TextField { label = new Label() },
                    maxValue = new TextField { label = new Label() },
                };
                return Row(slot, Name(slot.nameText, 400), Writing(slot.minValue, 200), Writing(slot.maxValue, 200));
            }),
        };
        return Window("Pulses", screen, list, AtLowerEdge(Button("Save", screen.Save)));
    }

    /// <summary>
    /// Composes one row of the resources screen: a button with an icon, whose click adds the
    /// resource and then plays the animation.
    /// </summary>
    static readonly Template resource = new("Resource", static () =>
    {
        var button = Button("");
        var data = button.Get<ButtonData>()!;
        // DebugLook leaves the icon of a button inactive and centred, so it is switched on here
        // and moved 8 from the left edge. No width is passed, so it keeps its own.
        data.icon.sceneObject.SetActive(true);
        Hold(data.icon.sceneObject, Anchor.Left, new Vector2(8, 0));
        var slot = new UIDebugResourceSlot { icon = data.icon, itemName = data.text, graphic = data.icon.Rect };
        button.Add(slot);
        button.Get<Button>()!.onClick += () =>
        {
            slot.AddResource();
            slot.PlayScaleAnimation();
        };
        return button;
    });

    /// <summary>The screen that adds things to the hero's bag. Each press of its button in the panel opens a new
    /// one.</summary>
    public static readonly Template Resources = new("Resources", static () =>
    {
        var list = List(Grid());
        var part = new TextField { label = new Label() };
        var amount =
            new UIChoice { label = new Label(), options = ["X1", "X10", "X100", "X1000", "X10000", "Take all"] };
        // The panel gets the label of the choice and not the choice itself, so the amount reaches
        // it as displayed text. The list starts empty, and the panel receives its transform and
        // the template for rows.
        var panel = new UIDebugResourcesPanel
        {
            takeResourceDropdown = amount.label, findField = part,
            contentParent = list.transform, rowTemplate = resource
        };
        var window = Window("Resources", new UIPanel(), list, AtLowerEdge(Choice(amount, Width), Writing(part, Width)));
        // The window's own element is a plain UIPanel, so the component that does the work is
        // added separately.
        window.Add(panel);
        // Window returns its screen closed. This one is created at the moment it is wanted, so it
        // has to be opened here.
        window.SetActive(true);
        return window;
    });

    // Controls and readings beside the game

    public static SceneObject Cameras()
    {
        var zoom = new Slider();
        var turn = new Slider();
        var far = new Label();
        var angle = new Label();
        const float bar = 300;
        const float narrowBar = 160;
        const float number = 80;
        const float narrowNumber = 70;
        // Stands at the same height as the button DEBUG, 54 above the lower edge. On upright
        // screens it moves from the middle to the left corner, since DEBUG holds the right one.
        return Ui.Object("Camera", Anchor.Bottom, default, default,
            new HorizontalLayout { spacing = Gap },
            new UiDebugCamera { zoomSlider = zoom, rotateSlider = turn, zoomValueText = far, rotateValueText = angle },
            new ScreenPlace
            {
                wide = new(Anchor.Bottom, 0, Edge + Margin, new Vector2(2 * (bar + number + Gap), Height)),
                portrait = new(Anchor.BottomLeft, Edge + Margin, Edge + Margin,
                    new Vector2(2 * (narrowBar + narrowNumber + Gap), Height)),
            },
            Fitting(Bar("Distance", zoom, bar), bar, narrowBar), Fitting(Name(far, number), number, narrowNumber),
            Fitting(Bar("Turn", turn, bar), bar, narrowBar), Fitting(Name(angle, number), number, narrowNumber));

        // Gives a part one width for each orientation. The wide value repeats the width the part
        // was composed with, so change both together.
        static SceneObject Fitting(SceneObject part, float wide, float narrow)
        {
            part.Add(new ScreenPlace
            {
                wide = new(Anchor.Left, 0, 0, new Vector2(wide, Height)),
                portrait = new(Anchor.Left, 0, 0, new Vector2(narrow, Height)),
            });
            return part;
        }
    }

    /// <summary>Composes a view of the latest lines of the log.</summary>
    public static SceneObject Console()
    {
        // The text is aligned to the bottom, so the latest lines stay in view when there are more
        // than fit. The view ignores touches, which lets the game beneath receive them.
        var text = new Label { size = 20, alignment = Alignment.Left, verticalAlignment = VerticalAlignment.Bottom };
        return Ui.Object("Console", Anchor.FillBottom, new Vector2(-2 * Edge, 320), new Vector2(0, Edge),
            new CanvasGroup { blocksTouches = false }, new DebugConsole { text = text },
            new Image { sprite = Sprite.Rounded(Radius), colour = Field },
            Ui.Object("Text", Anchor.Fill, new Vector2(-2 * Margin), default, text));
    }

    /// <summary>Composes the events that were reported in this and earlier sessions, with the latest at the
    /// bottom.</summary>
    public static SceneObject Events(out AnalyticsLogsData events)
    {
        // The caller has to add the component it receives to the tree, as it is not placed here.
        // The text fills the scrolling area directly, without a grid, and wraps long lines.
        var text = new Label
        {
            size = 24, alignment = Alignment.Left, verticalAlignment = VerticalAlignment.Bottom, wraps = true,
        };
        var screen = new UIPanel();
        events = new AnalyticsLogsData { logsPanel = screen, logs = text };
        return Window("Events", screen, Ui.Object("Text", Anchor.Fill, default, default, text),
            AtLowerEdge(Narrow(Button("Copy", events.CopyLogsData), 140), Narrow(Button("Clear", events.Clear), 140)));
    }

    /// <summary>Composes the readings: the frame rate, the latest event and what can be mined.</summary>
    public static SceneObject Readings(out Label latest)
    {
        Label frames = new() { size = TextSize, outline = Palette.Shadow };
        // Handed out because the component that holds it is created by the panel. The readings
        // have no field behind them, so their text is outlined to stand out from the game.
        latest = new() { size = 20, minSize = 14, outline = Palette.Shadow };
        Label resources = new() { size = 20, minSize = 14, outline = Palette.Shadow };
        var readings = GameInterface.Screen("Readings", new CanvasGroup { blocksTouches = false },
            Ui.Object("Frames", Anchor.Top, new Vector2(300, 40), new Vector2(0, -4), frames, new UIFpsCounter { label = frames }),
            Ui.Object("Event", Anchor.Top, new Vector2(900, 30), new Vector2(0, -40), latest),
            Ui.Object("Resources", Anchor.Top, new Vector2(900, 30), new Vector2(0, -66), resources, new ResourcesDebugInfo { label = resources }));
        // Hidden until the panel, which holds this object, shows it.
        readings.SetActive(false);
        return readings;
    }

    // Parts of rows

    static SceneObject Row(params ReadOnlySpan<EngineObject> parts) =>
        Ui.Object("Row", Anchor.TopLeft, new Vector2(WideRow, Height), default,
        [new HorizontalLayout { spacing = Gap }, .. parts]);

    /// <summary>
    /// Composes a row at the window's lower left, wide enough for two parts of Width and the gap
    /// between them: 848. It reaches up to 86, and the window's list ends at 110, so the two don't
    /// touch.
    /// </summary>
    static SceneObject AtLowerEdge(params ReadOnlySpan<EngineObject> parts) =>
        Ui.Object("Row", Anchor.BottomLeft, new Vector2(2 * Width + Gap, Height), new Vector2(Margin),
            [new HorizontalLayout { spacing = Gap }, .. parts]);

    /// <summary>
    /// Restyles the label it is given rather than a copy, so the component holding that label goes
    /// on changing what is shown.
    /// </summary>
    static SceneObject Name(Label text, float width)
    {
        text.size = TextSize;
        text.minSize = 18;
        return Ui.Object("Name", Anchor.Left, new Vector2(width, Height), default, text);
    }

    /// <summary>
    /// Overrides the standard width of 420 and returns the same button, so that calls can be
    /// nested.
    /// </summary>
    static SceneObject Narrow(SceneObject button, float width)
    {
        Hold(button, Anchor.Left, default, width);
        return button;
    }

    /// <summary>
    /// The fill is given to the slider and also placed as a child, so the slider can change the
    /// image on display. The caption follows the fill in order to lie on top of it, and the field
    /// behind takes the touches.
    /// </summary>
    static SceneObject Bar(string name, Slider slider, float width)
    {
        slider.fill = new Image { sprite = Sprite.Rounded(10), colour = Palette.TealLip, fill = FillMethod.FromLeft };
        return Ui.Object(name, Anchor.Left, new Vector2(width, Height), default, slider,
            new Image { sprite = Sprite.Rounded(10), colour = Field, isTouchTarget = true },
            Ui.Object("Fill", Anchor.Fill, default, default, slider.fill),
            Ui.Object("Text", Anchor.Fill, default, default, new Label { text = name, size = TextSize }));
    }
}
