using System;
using System.Linq;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Xunit;

namespace Dunefall.Playthrough.Tests.Journeys;

/// The map at the end of the story, when every place on it is known.
public sealed class MapTests : IDisposable
{
    const string All = "Home go, Loneranch go, Station go, Pinewood soon";

    readonly Traveller he = new("free");

    public void Dispose() => he.Dispose();

    [Theory]
    [InlineData(true), InlineData(false)]
    public void It_begins_again_as_it_was_and_nobody_gets_where_nobody_may(bool isClosed)
    {
        LookAtMap();
        he.Start(isClosed);
        he.Stage.Run(8);
        Assert.Equal((SceneNames.Map, All), (SceneManager.Active.Name, Places));
        Assert.Equal("", he.Problems);
    }

    [Fact]
    public void A_place_that_the_game_has_no_more_is_left_out_and_the_others_stay_open()
    {
        const LocationType gone = (LocationType)77;
        LookAtMap();
        var (save, map) = (DiNodeExternal.Get<SaveService>()!, (ExpeditionMap3d.SaveData)SceneManager.Find<ExpeditionMap3d>()!.Save());
        map.locations.Insert(0, new() { locationType = gone, isUnlock = true });
        save.SetSaveData("expedition_map_3d", map);
        SaveService.SetExternalSaveData("expedition_map_tutorial_save", new UIExpedition.SaveData { preset = new() { enable = true, location = gone, cameraToLocation = true }, openLocations = [gone], enterLocation = gone });
        save.ForceSave();
        he.Start(isClosed: false);
        he.Stage.Run(8);
        Assert.Equal(All, Places);
        Assert.False(SceneManager.Find<ExpeditionMap3d>()!.DragTransform.IsMoveTo);
        Assert.Contains("77", he.Problems);
    }

    [Fact]
    public void Every_level_tells_why_one_goes_there()
    {
        LookAtMap();
        var card = UIManager.GetModule<UIExpedition>()!.Popup;
        foreach (var place in (ExpeditionData[])[Destinations.Loneranch, Destinations.Station])
        {
            place.ResetEvent();
            var goals = Enumerable.Range(0, place.maxLevels).Select(level =>
            {
                place.SetLevel(level);
                card.Show(place.scene, TypeScreen.Enter, place);
                card.Hide();
                return card.targetText.text;
            }).ToArray();
            Assert.DoesNotContain("", goals);
        }
    }

    void LookAtMap()
    {
        UIManager.GetModule<UIExpedition>()!.OnShowClick();
        he.Play(static _ => SceneManager.Active.Name == SceneNames.Map);
        he.Stage.Run(8);
        Assert.Equal(All, Places);
    }

    static string Places => string.Join(", ", SceneManager.Find<ExpeditionMap3d>()!.locations.Select(static place =>
        $"{place.GetLocationType} {(!place.IsUnlock ? "closed" : place.buttonTravel.ActiveSelf ? "go" : place.comingSoonState.ActiveSelf ? "soon" : "nothing")}"));
}
