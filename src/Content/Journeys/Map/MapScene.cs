using Dunefall.Content.Interface;
using Dunefall.Content.People;
using Dunefall.Content.Quests;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Quests.Actions;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Content.Journeys.Map;

/// <summary>The scene of the map: the player looks around on a table and chooses where to travel.</summary>
public static class MapScene
{
    const float TiltDegrees = 55;
    const float FieldOfViewDegrees = 36;
    const float FarMetres = 220;

    /// <summary>Width of the area over which the player can push the camera, in metres. Half of it lies west of the
    /// middle, half of it east.</summary>
    internal const float Width = 27;

    /// <summary>Southern edge of the area over which the player can push the camera, in metres.</summary>
    internal const float South = 12;

    /// <summary>Northern edge of the area over which the player can push the camera, in metres.</summary>
    internal const float North = 35;

    static readonly Vector3 offset = new(0, 60, -42);

    public static IReadOnlyList<SceneObject> Compose()
    {
        var cameras = CameraRig.Template.Compose();
        var handler = cameras.Get<CameraHandler>()!;
        handler.mainCamera.far = handler.worldUICamera.far = FarMetres;
        handler.mainCamera.fieldOfView = handler.worldUICamera.fieldOfView = FieldOfViewDegrees;
        var signs = MapSigns.Compose(out var clouds);
        var screens = GameInterface.OfMap(signs);

        var rig = new DragTransform
        {
            agent = new NavigationAgent { radius = 0 },
            cameraPreset = new(
                "Map",
                offset,
                new Vector3(TiltDegrees, 0, 0),
                0,
                0.25f,
                TransformFollower.PositionMode.worldMode,
                TransformFollower.RotationMode.manualMode),
            timeStop = 0.8f,
        };
        rig.flightSound = new AudioSource { clip = AudioClips.Find("ui_map_flight"), group = AudioGroup.Ui };
        rig.zoomSettings.zoomIntensity = 1.5f;
        var holder = new SceneObject("Rig") { rig, rig.agent, rig.flightSound };
        var table = MapTable.Compose();
        var places = MapPlace.All(rig);
        var map = new ExpeditionMap3d
        {
            content = table, dragTransform = rig,
            locations = places.ConvertAll(
                static place => place.GetInChildren<UIExpeditionLocation>(includeInactive: true)!),
        };
        var traveller = MapTable.Traveller(-0.2f, 9.6f, 175);
        var hops = new AudioSource { group = AudioGroup.Ui };
        var world = new SceneObject("World")
        {
            new World(), map, table, new MapOpening(handler.mainCameraFollower, offset),
            holder,
            new SceneObject("Table Top", at: new Vector3(0, 0, (South + North) / 2), layer: Layers.Floor)
            {
                new BoxCollider { size = new Vector3(Width, 2, North - South), center = -Vector3.UnitY },
                new NavigationSurface { size = new Vector3(Width, 4, North - South), center = Vector3.UnitY },
            },
            new SceneObject("Cloud Bank")
            {
                new CloudTrigger
                {
                    target = holder.transform,
                    mesh = new Things(table)["Clouds"].GetInChildren<MeshView>(includeInactive: true)!
                },
            },
            traveller, new MapDeparture(map, traveller.transform, hops), hops,
        };
        world.Add([.. places]);
        var card = screens.GetInChildren<UIExpeditionPopup>(includeInactive: true)!;
        // Journeys are explained once the player has chosen a place, before he pays. Earlier a hand points at the way
        // there, and nothing may slide in front of it.
        var lesson = new SceneObject("Lesson", active: false)
        {
            new GameActionOnStart { saveKey = "journeys_explained", events = [new ShowExpeditionInfo()] },
        };
        world.Add(lesson, new SceneObject("Teacher")
        {
            new Awaited(() => card.mainPanel.sceneObject.ActiveSelf, seen: null, () => lesson.SetActive(true)),
        });
        return EveryScene.Compose(world, cameras, screens, own: [],
            references: [map, signs.Get<UIOffscreenIndicatorScreen>(), clouds]);
    }
}
