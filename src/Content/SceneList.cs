using System.Linq;
using Dunefall.Content.Galleries;
using Dunefall.Content.Home;
using Dunefall.Content.Journeys;
using Dunefall.Content.Journeys.Map;
using Dunefall.Content.Loading;
using Dunefall.Content.Playground;
using Dunefall.Engine.Models;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Content;

/// <summary>Lists all scenes: the places of the game, and galleries for developers.</summary>
public static class SceneList
{
    /// <summary>The game's own scenes. Their order must not change, because saves rely on it.</summary>
    public static SceneBlueprint[] Places =>
    [
        new(LoadingScene.Name, LoadingScene.Compose),
        new(HomeScene.Name, HomeScene.Compose, Prepare: Model.ReadAll),
        new(SceneNames.Map, MapScene.Compose, Prepare: Model.ReadAll),
        new(SceneNames.Farm, JourneyScene.Ranch, Prepare: Model.ReadAll),
        new(SceneNames.Station, JourneyScene.Station, Prepare: Model.ReadAll),
        new(FeatureTest.Name, FeatureTest.Compose, Prepare: Model.ReadAll),
    ];

    /// <summary>Scenes that show everything of one kind, such as all widgets. The game has no way there; they are
    /// opened with <c>./play --scene Widgets</c>.</summary>
    public static SceneBlueprint[] Galleries =>
    [
        new("Looks", LookGallery.Compose),
        new("Dusk", DuskGallery.Compose),
        new("Ranch", PlaceGallery.Ranch),
        new("Station", PlaceGallery.Station),
        new("Map", PlaceGallery.Map),
        new("Tower", PlaceGallery.Tower),
        new("Ranch Way", PlaceGallery.RanchWay),
        new("Station Way", PlaceGallery.StationWay),
        new("People", CastGallery.Compose),
        new("Studio", Studio.Compose),
        new("Clips", ClipGallery.Compose),
        new("Widgets", WidgetGallery.Compose),
        new(Tour.Name, Tour.Compose),
    ];

    public static IEnumerable<string> Names => Places.Concat(Galleries).Select(static scene => scene.Name);
}
