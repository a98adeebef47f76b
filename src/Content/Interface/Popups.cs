using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Interface;

/// <summary>Composes the short notices that tell what the hero got and what he still needs.</summary>
public static class Popups
{
    const int Notes = 10;

    public static SceneObject Compose()
    {
        var seen = new CanvasGroup();
        return GameInterface.Screen("Popups", seen, new ClearView(seen),
            new PopupsController { availablePopups = [gain, picturePopup, requirement, requirementWithIcon, notYet] });
    }

    /// <summary>An amount such as "+2". Placed in the middle of the screen, it appears above the hero's head. It is
    /// narrow enough to stand beside others.</summary>
    static readonly Template gain = new("Gain Popup", () =>
    {
        var icon = new Image { keepsAspect = true };
        var amount = Text(44);
        var nothing = Text(0);
        var sound = new AudioSource { group = AudioGroup.Ui };
        return Ui.Object("", Anchor.Centre, new Vector2(75), default,
            new CountIconPopup
            {
                image = icon, text = amount, text2 = nothing, PickUpSound = sound,
                notes = [.. Enumerable.Range(1, Notes).Select(static i => AudioClips.Find($"pickup_note_{i}"))],
            },
            sound,
            Ui.Object("Icon", Anchor.Centre, new Vector2(70), new Vector2(0, 260), icon, new OverHero()),
            Ui.Object("Amount", Anchor.Centre, new Vector2(75, 44), new Vector2(4, 224), amount, nothing,
                new OverHero()));
    });

    static readonly Template picturePopup = new("Picture Popup", () =>
    {
        var picture = new Image();
        return Ui.Object("", Anchor.Centre, new Vector2(110), default,
            new IconPopup { image = picture },
            Ui.Object("Picture", Anchor.Fill, default, default, picture));
    });

    /// <summary>The tool that is needed, such as "lvl 2" over "PICKAXE".</summary>
    static readonly Template requirement = new("Require Level Popup", () =>
    {
        var level = Text(32);
        var tool = Text(32);
        return InWorld(new Vector2(190, 96), new TextPopup { text = level, text2 = tool },
            Plate(Refusal(), Line(level, 20), Line(tool, -19)));
    });

    static readonly Template requirementWithIcon = new("Require Level Popup 2", () =>
    {
        var first = Text(32);
        var second = Text(32);
        var icon = new Image { sprite = Sprite.Pictogram("lock") };
        return InWorld(new Vector2(330, 96), new TextIconPopup { text = first, text2 = second, image = icon },
            Plate(
                Refusal(),
                Line(first, 20, besideIcon: 18),
                Line(second, -19, besideIcon: 18),
                Ui.Object("Icon", Anchor.Left.By(0.5f, 0.5f), new Vector2(72), new Vector2(6, 0), icon)));
    });

    /// <summary>A short text that says why something can't be done yet.</summary>
    static readonly Template notYet = new("Not Yet Popup", () =>
    {
        var words = Text(36);
        var nothing = Text(0);
        return Ui.Object("", Anchor.Centre, new Vector2(230, 72), default,
            new TextPopup { text = words, text2 = nothing },
            Plate(Refusal(), Ui.Object("Text", Anchor.Fill, new Vector2(-28, -16), default, words)));
    });

    static SceneObject Refusal()
    {
        var source = new AudioSource { group = AudioGroup.Ui };
        return new SceneObject("Sound")
        {
            new AppearingSound { source = source, clips = AudioClips.FindAll("refuse") }, source
        };
    }

    static Label Text(float size) =>
        new() { size = size, minSize = 0.55f * size, wraps = true, outline = Palette.Shadow };

    static SceneObject Line(Label text, float y, float besideIcon = 0) =>
        Ui.Object("Text", Anchor.Fill, new Vector2(-28 - 2 * besideIcon, -48), new Vector2(besideIcon, y), text);

    /// <summary>Composes a notice in the world that covers neither the hero nor a price board, and lies under no
    /// counter.</summary>
    static SceneObject InWorld(Vector2 size, Popup popup, SceneObject plate)
    {
        plate.Add(new OverHero { isNotice = true });
        plate.Add(new StaysInSight { farthest = float.PositiveInfinity });
        return Ui.Object("", Anchor.Centre, size, default, popup, plate);
    }

    static SceneObject Plate(params ReadOnlySpan<EngineObject> parts) =>
        Ui.Object("Seat", Anchor.Fill, default, default,
            [Shapes.Shadow(34, 0.3f, 16, 6), Shapes.Fill("Plate", Palette.Plum.WithAlpha(0.9f), 34), .. parts]);
}
