using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Effects;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class FlashTests : OnStage
{
    readonly MeshView rock;

    public FlashTests() => rock = stage.Add(new MeshView { model = "boulder_1" });

    [Fact]
    public void A_flash_appears_quickly_fades_slowly_and_keeps_its_colour()
    {
        TweenUtilities.FlashMaterial(rock, 0.5f, 0.1f, flashColor: Colour.Hex("#FF0000"));
        stage.Run(0.1);
        Assert.InRange(rock.GetFloat("_Lerp"), 0.45f, 0.6f);
        stage.Run(0.25);
        Assert.Equal(0, rock.GetFloat("_Lerp"), 1e-4f);
        Assert.Equal(Colour.Hex("#FF0000"), rock.GetColour("_ColorLerp"));
    }

    [Fact]
    public void A_blink_ends_by_itself_and_an_endless_one_when_it_is_killed()
    {
        TweenUtilities.BlinkMaterials(rock, 1, 0.1f, 1, Colour.Black);
        stage.Run(0.3);
        Assert.Equal((0, Colour.White), (rock.GetFloat("_Lerp"), rock.GetColour("_ColorLerp")));

        var endless = TweenUtilities.BlinkMaterials(rock, 1, 0.1f, -1, Colour.Black);
        stage.Run(1.1);
        Assert.True(rock.GetFloat("_Lerp") > 0.5f);
        endless.Kill();
        stage.Run(0.1);
        Assert.Equal((0, Colour.Black), (rock.GetFloat("_Lerp"), rock.GetColour("_ColorLerp")));
    }

    [Fact]
    public void Blinking_ends_when_its_object_is_destroyed()
    {
        var blinking = TweenUtilities.BlinkMaterials(rock, 1, 0.1f, -1);
        rock.sceneObject.Destroy();
        stage.Run(0.2);
        Assert.False(blinking.IsActive);
        Assert.Empty(stage.Problems);
    }
}
