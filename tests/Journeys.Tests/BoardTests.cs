using System.Linq;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Interface;
using Dunefall.Game.Player;
using Xunit;

namespace Dunefall.Journeys.Tests;

public sealed class BoardTests : InStory
{
    /// <summary>Seconds until the camera has shown the place and is back at the hero.</summary>
    const int SecondsOfWelcome = 10;

    /// <summary>The hero stands this many metres north of the board, which is between him and the camera if he is close
    /// behind it.</summary>
    [Theory]
    [InlineData(0.8f, true), InlineData(-0.8f, false), InlineData(5, false)]
    public void Pictures_on_a_board_fade_only_before_a_hero_who_stands_behind_it(float north, bool fade)
    {
        Arrival.At(Destinations.Places.Single(static one => one.name == "Loneranch"), 2, "", stage, folder);
        stage.Run(SecondsOfWelcome);
        var pictures = SceneManager.Active.FindObject("Pictures")!;
        var hero = SceneManager.Active.Find<PlayerRoot>()!.transform;
        hero.Position = pictures.transform.Position with { Y = 0 } + new Vector3(0, 0, north);
        stage.Run(1);
        var icons = pictures.GetAllInChildren<Image>().ToArray();
        Assert.NotEmpty(icons);
        Assert.All(icons, one => Assert.Equal(fade, one.Get<CanvasGroup>() is { alpha: < 0.5f }));
    }
}
