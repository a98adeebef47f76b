using Dunefall.Engine.Drawing;
using Dunefall.Game.Player.Zones;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class ZoneTests : OnStage
{
    [Fact]
    public void Each_glow_gets_back_its_own_colour_when_the_quarter_opens()
    {
        var red = new ParticleEffect { tint = Colour.Hex("#FF0000") };
        var blue = new Decal { tint = Colour.Hex("#0000FF") };
        var glow = stage.Add(new SceneObject("Glow") { red, blue });
        var fade = new GameplayZoneColorFade { renderParent = glow.transform };
        fade.Apply([]);
        Assert.Equal(red.tint, blue.tint);
        fade.Apply([]);
        fade.Revert([], time: 0.3f);
        stage.Run(0.5);
        Assert.Equal((Colour.Hex("#FF0000"), Colour.Hex("#0000FF")), (red.tint, blue.tint));
    }
}
