using Dunefall.Content.Interface.Journeys;
using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Journeys.Map;

/// <summary>The signs of the places on the map: white corners around the place, its name above and the button to travel
/// there below.</summary>
static class MapPlace
{
    /// <summary>Metres for each canvas unit, so that signs on the table look as large as on the screen.</summary>
    const float MetresPerUnit = 0.032f;
    const float TiltDegrees = 55;

    /// <summary>Size of the white corners around a place, in canvas units.</summary>
    static readonly Vector2 frame = new(440, 330);

    /// <summary>Size of what has to be in view, from the name to the button, in canvas units.</summary>
    static readonly Vector2 face = new(300, 430);

    public static List<SceneObject> All(DragTransform rig) =>
    [
        Standing(rig, LocationType.Home, new Vector3(0, 0, 0), MapTable.Home, null),
        Standing(rig, LocationType.Loneranch, new Vector3(18, 0, 10), "map_ranch", Destinations.Loneranch),
        Standing(rig, LocationType.Station, new Vector3(-13, 0, 24), "map_station", Destinations.Station),
    ];

    static SceneObject Standing(DragTransform rig, LocationType type, Vector3 at, string picture, ExpeditionData? data)
    {
        bool isHome = data is null;
        var go = new Button();
        var name = new Label
        {
            size = 44, minSize = 30, colour = Palette.Plum,
        };
        var sign = new Image { keepsAspect = true };
        var travel = TravelButton(go, isHome);
        Button padlock = new() { interactable = false };
        var plate = Ui.Object(
            "Name",
            Anchor.Top.By(0.5f, 0.5f),
            new Vector2(300, 72),
            default,
            Shapes.Fill("Face", Palette.Cream, 26),
            Ui.Object("Text", Anchor.Fill, new Vector2(-30, 0), default, name));
        var goal = new Image { keepsAspect = true };
        // The badge is far enough to the left to cover no letter of the name.
        var badge = QuestCard.Badge(goal, new Vector2(-50, -36));
        badge.Add(new Breathing());
        badge.SetActive(false);
        plate.Add(badge);
        var closed = Ui.Object(
            "Closed",
            Anchor.Centre,
            new Vector2(170),
            default,
            padlock,
            Shapes.Disc("Disc", Anchor.Centre, default, 85, Palette.Plum.WithAlpha(0.92f)),
            Ui.Object("Sign", Anchor.Centre, new Vector2(130), default, sign));
        SceneObject open = Ui.Object("Open", Anchor.Fill, default, default, travel);
        SceneObject corners = Corners();
        SceneObject finger = JourneyScreens.Hand("Finger", new Vector2(20, -190));
        var debug = new Button();
        var key = RoundButton.Compose("Debug", Anchor.TopRight.By(0.5f, 0.5f), default, ButtonKind.System, debug,
            Sprite.Pictogram("lock"), 76);
        var view = new SceneObject("View") { new CameraPlace(at) };
        var content = new CanvasGroup();
        var unit = new OffscreenIndicatorUnit();
        var place = new UIExpeditionLocation
        {
            locationType = type, isHome = isHome, unlockStart = isHome, data = data, scene = data?.scene,
            labelObj = plate, labelText = name, goalFrame = badge,
            goal = goal, tutorial = finger, edges = corners, target = sign,
            content = content, cameraPoint = view.transform, offscreenIndicatorUnit = unit,
            lockState = new() { icon = Sprite.Pictogram("lock"), parentState = closed },
            unlockState = new() { icon = Sprite.Icon(picture), parentState = open },
            buttonTravel = travel, debugButton = debug, closedButtons = [padlock],
        };
        go.onClick += place.ShowPopup;
        unit.callback += () => rig.MoveTo(view.transform);
        var canvas = Ui.InWorld(type.ToString(), at + new Vector3(0, 2.5f, 0), face, TiltDegrees, place, unit,
            Ui.Object("Content", Anchor.Centre, frame, default, content, corners, plate, closed, open, finger, key));
        canvas.transform.LocalScale = new Vector3(MetresPerUnit);
        return new SceneObject(type + " Place") { canvas, view };
    }

    static SceneObject TravelButton(Button go, bool isHome)
    {
        var anchor = Anchor.Bottom.By(0.5f, 0.5f);
        var size = new Vector2(200, 96);
        return isHome
            ? RoundButton.Compose("Go", anchor, default, size, ButtonKind.Travel, go, 50,
                new Image { sprite = Sprite.Pictogram("home") })
            : Window.WideButton("Go", anchor, default, size, ButtonKind.Travel, go, "journey_go", "GO", 50);
    }

    static SceneObject Corners()
    {
        const float arm = 64;
        const float thick = 14;
        var corners = Ui.Object("Corners", Anchor.Fill, default);
        foreach (var anchor in (ReadOnlySpan<Anchor>)[Anchor.TopLeft, Anchor.TopRight, Anchor.BottomLeft,
            Anchor.BottomRight])
            corners.Add(
                Ui.Object("Across", anchor, new Vector2(arm, thick), default, new Image { sprite = Sprite.Rounded(5) }),
                Ui.Object("Along", anchor, new Vector2(thick, arm), default, new Image { sprite = Sprite.Rounded(5) }));
        return corners;
    }

    /// <summary>Moves its object to the point of the map at which the camera shows a place, in a window of any
    /// shape.</summary>
    sealed class CameraPlace(Vector3 place) : Component
    {
        /// <summary>Width of the narrowest screen that shows both edges of the map at once, as a share of its
        /// height.</summary>
        const float WholeMapAspect = 1.3f;

        /// <summary>On a narrower screen the camera moves only this share of the way west or east to a place, so that
        /// the village stays in view.</summary>
        const float AsideShare = 0.64f;

        /// <summary>Metres that the camera stays south of a place.</summary>
        const float BelowMetres = 9;

        /// <summary>Metres that the camera stays south of a place on an upright screen, where the counters take two
        /// rows at the upper edge.</summary>
        const float BelowTwoRowsMetres = 6;

        protected override void OnEnable() => Follow();
        protected override void Update() => Follow();

        void Follow()
        {
            float aside = Screen.Aspect < WholeMapAspect ? AsideShare * place.X : 0;
            float below = Canvas.IsPortrait ? BelowTwoRowsMetres : BelowMetres;
            transform.Position = new Vector3(aside, 0, MathF.Max(place.Z - below, MapScene.South));
        }
    }
}
