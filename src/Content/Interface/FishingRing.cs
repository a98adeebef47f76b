/*
 * Builds the ring from discs, slices and bars that share one centre, and wires them to the
 * CatchCircle that works with them. Compose hands out that component and the button, both on the
 * ring's object, and returns the screen hidden, so the caller has to show it. Zone serves as the
 * template for slices of the track, and End marks where a slice begins and ends. The radii and
 * SegmentDegrees tie all these parts together.
 */
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Fishing;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Interface;

/// <summary>Composes the ring of the fishing game, which is shown beside the hero.</summary>
static class FishingRing
{
    const float OuterRadius = 210;
    /// <summary>
    /// The track shows between this radius and OuterRadius. The plum edge covers another 8 of it,
    /// which leaves a band of 52.
    /// </summary>
    const float InnerRadius = 150;
    /// <summary>
    /// Sets the step between segments, the size of the slice and the place of its end mark. They
    /// have to agree, or neighbouring segments would overlap or leave gaps.
    /// </summary>
    const float SegmentDegrees = 12;

    public static SceneObject Compose(out CatchCircle circle, out Button button)
    {
        var track = new Image { sprite = Sprite.Disc, isTouchTarget = true };
        var pointer = new Image { sprite = Sprite.Rounded(13) };
        var fish = new Image { sprite = Sprite.Icon("i_fish") };
        var zones = new ZoneParent { zoneTemplate = new Template("Zone", Zone), rotateStep = SegmentDegrees };
        // The arrow has no size and sits at the centre, so turning it swings its bars around the
        // ring. The pointer's middle is 182 from the centre and its length 82, so it reaches from
        // 141 to 223 and crosses the whole band. The plum bar behind it is 8 larger on each side
        // and forms its outline.
        var arrow = Ui.Object("Arrow", Anchor.Centre, Vector2.Zero, default,
            Ui.Object("Edge", Anchor.Centre, new Vector2(42, 98), new Vector2(0, OuterRadius - 28), new Image { sprite = Sprite.Rounded(21), colour = Palette.Plum }),
            Ui.Object("Pointer", Anchor.Centre, new Vector2(26, 82), new Vector2(0, OuterRadius - 28), pointer));
        circle = new CatchCircle
        {
            arrow = (RectTransform)arrow.transform, zones = zones,
            arrowSprite = pointer, sliderSprite = track, fishImage = fish,
            successColor = Palette.Green, failColor = Palette.Coral,
            rotationSpeed = 130, zoneRangeMin = 2, zoneRangeMax = 5,
        };
        button = new Button();
        var reel = new AudioSource { group = AudioGroup.Ui };
        // The ring is ten metres in front of its camera, so the reel sounds louder the nearer it is to the middle.
        var screen = Ui.OnScreen("Fishing", new CanvasSetCamera { type = CanvasSetCamera.Type.UI },
            Ui.Object("Ring", Anchor.Centre, new Vector2(2 * OuterRadius), new Vector2(430, -40),
                new ScreenPlace { wide = new(Anchor.Centre, 430, -40), portrait = new(Anchor.Centre, 0, -440) },
                circle,
                button,
                new PressedByKeys { urgency = static () => PressedByKeys.Urgency.Game },
                reel,
                new AppearingSound { source = reel, clips = [AudioClips.Find("wheel_start")] },
                new UICameraDistance { maxVolumeDistance = 30 },
                Shapes.Shadow(OuterRadius),
                Shapes.Disc("Rim", Anchor.Centre, default, OuterRadius + 14, Palette.Plum),
                Ui.Object("Track", Anchor.Fill, default, default, track),
                Ui.Object("Zones", Anchor.Centre, Vector2.Zero, default, zones),
                Shapes.Disc("Edge", Anchor.Centre, default, InnerRadius + 8, Palette.Plum),
                Shapes.Disc("Water", Anchor.Centre, default, InnerRadius, Palette.Teal),
                Ui.Object("Fish", Anchor.Centre, new Vector2(220), default, fish),
                arrow));
        screen.SetActive(false);
        return screen;
    }

    /// <summary>Composes one segment of a zone: a slice that begins at the top and goes clockwise.</summary>
    static SceneObject Zone()
    {
        // The same group goes to the CatchZone and onto the object, so the component can act on
        // the whole segment.
        var canvas = new CanvasGroup();
        SceneObject min = End(0);
        SceneObject max = End(SegmentDegrees);
        // The slice is 12 / 360, a thirtieth of the disc, and runs to the centre. The Edge and
        // Water discs, which follow the zones in Compose, cover its inner part.
        return Ui.Object("Zone", Anchor.Centre, new Vector2(2 * OuterRadius), default,
            new CatchZone { min = min.transform, max = max.transform, canvas = canvas }, canvas, min, max,
            new Image { sprite = Sprite.Disc, fill = FillMethod.Radial, fillAmount = SegmentDegrees / 360, colour = Palette.Gold });
    }

    /// <summary>
    /// Angles count clockwise from the top, as the slice does, so the sine gives x and the cosine
    /// y. At 0 degrees the mark is at (0, 210), at 12 degrees near (43.7, 205.4). As a child of the
    /// segment it turns with it.
    /// </summary>
    static SceneObject End(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
        return Ui.Object("End", Anchor.Centre, Vector2.Zero, OuterRadius * new Vector2(sin, cos));
    }
}
