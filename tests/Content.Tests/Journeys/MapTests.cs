using System;
using System.Linq;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Xunit;

namespace Dunefall.Content.Tests.Journeys;

/// The map at the end of the story, when every place on it is known.
public sealed class MapTests : IDisposable
{
    readonly Traveller he = new("free");

    public void Dispose() => he.Dispose();

    [Theory]
    [InlineData(true), InlineData(false)]
    public void It_begins_again_as_it_was_and_nobody_gets_where_nobody_may(bool isClosed)
    {
        UIManager.GetModule<UIExpedition>()!.OnShowClick();
        he.Play(static _ => SceneManager.Active.Name == SceneNames.Map);
        he.Stage.Run(8);
        string places = Places;
        Assert.Equal("Home go, Loneranch go, Station go, Pinewood soon", places);
        he.Start(isClosed);
        he.Stage.Run(8);
        Assert.Equal((SceneNames.Map, places), (SceneManager.Active.Name, Places));
        Assert.Equal("", he.Problems);
    }

    static string Places => string.Join(", ", SceneManager.Find<ExpeditionMap3d>()!.locations.Select(static place =>
        $"{place.GetLocationType} {(!place.IsUnlock ? "closed" : place.buttonTravel.ActiveSelf ? "go" : place.comingSoonState.ActiveSelf ? "soon" : "nothing")}"));
}
