/*
 * Covers small helpers that have little in common: runtime copies of assets, a blur on raw pixels,
 * saved animator parameters, the look of water and a health counter. Each test builds its own
 * input and shares no state with the others through this class. Only the water test needs the
 * stage, because the setter does its work while frames run.
 */
using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Spare.Core.Assets;
using Dunefall.Game.Spare.Core.Data;
using Dunefall.Game.Spare.Core.Effects;
using Dunefall.Game.Spare.Core.Figures;
using Dunefall.Game.Spare.Motion.Props;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Core;

public sealed class ToolboxTests : OnStage
{
    sealed class Cargo : ConfigurationAsset
    {
        public List<int> rooms = [3];
        public Cargo? next;
    }

    [Fact]
    public void A_copied_asset_keeps_its_name_and_leaves_the_original_alone()
    {
        var other = new Cargo();
        var origin = new Cargo { name = "Cargo Wood", next = other };
        // The copy is remembered per origin, so a second request returns the same object. Its list
        // is its own, as adding 5 leaves the origin with one room, but next still points to the
        // very same asset.
        var copy = AssetRuntime<Cargo>.GetOrCreate(origin);
        Assert.Same(copy, AssetRuntime<Cargo>.GetOrCreate(origin));
        copy.rooms.Add(5);
        Assert.Equal(("Cargo Wood", 1, other), (copy.name, origin.rooms.Count, copy.next));
        Assert.NotSame(copy, RemoteExtension.CreateInstance(origin));
    }

    [Fact]
    public void A_blurred_dot_becomes_a_round_spot_of_equal_weight()
    {
        const int side = 41;
        var picture = new byte[side * side * 4];
        for (int i = 0; i < picture.Length; i += 4)
            picture[i + 1] = 90;
        // The block covers 18 to 22 on both axes, so its centre is (20, 20) and it lies 18 pixels
        // from every edge. A blur of radius 3 therefore has room to spread without losing weight
        // at the border.
        for (int y = 18; y < 23; y++)
            for (int x = 18; x < 23; x++)
                picture[(y * side + x) * 4] = 250;
        // The blur writes into the array it is given, so the comparison needs a copy made
        // beforehand. Radius 0 must change nothing.
        var sharp = (byte[])picture.Clone();
        ParallelGaussianBlur.GaussianBlur(picture, side, side, 0);
        Assert.Equal(sharp, picture);
        ParallelGaussianBlur.GaussianBlur(picture, side, side, 3);
        int At(int x, int y) => picture[(y * side + x) * 4];
        // The block's 25 pixels of 250 add up to 6250, and rounding to bytes may shift that sum by
        // at most 250.
        Assert.Equal(250 * 25, picture.Where(static (_, i) => i % 4 == 0).Sum(static value => value), 250d);
        Assert.InRange(At(20, 20), 70, 120);
        Assert.Equal((At(26, 20), At(20, 14), At(20, 26)), (At(14, 20), At(14, 20), At(14, 20)));
        // (24, 24) lies about 5.7 pixels from the centre and (26, 20) lies 6, so a round spot
        // gives them nearly equal values, where a square one would not.
        Assert.InRange(At(24, 24), At(26, 20) - 12, At(26, 20) + 12);
        Assert.All(picture.Where(static (_, i) => i % 4 == 1), static value => Assert.Equal(90, value));
    }

    [Fact]
    public void Saved_animator_parameters_are_restored_and_others_keep_their_values()
    {
        static Animator Person(params AnimatorParameter[] parameters) =>
            new() { controller = new AnimatorController("people_clips") { parameters = parameters, layers = [] } };
        var before = Person(AnimatorParameter.Float("speed", 2), AnimatorParameter.Bool("tired", true),
            AnimatorParameter.Int("tool", 3));
        // "speed" was saved as a float but is an integer here, so it keeps 9. "hat" was not saved
        // and keeps 7, while "tool" and "tired" match in name and type and are overwritten.
        var after = Person(AnimatorParameter.Int("tool"), AnimatorParameter.Int("hat", 7),
            AnimatorParameter.Int("speed", 9), AnimatorParameter.Bool("tired"));
        new AnimatorSavedParameters(before).Apply(after);
        Assert.Equal((3, 7, 9, true),
            (after.GetInt("tool"), after.GetInt("hat"), after.GetInt("speed"), after.GetBool("tired")));
    }

    [Fact]
    public void All_water_surfaces_get_the_same_look()
    {
        MeshView basin = new() { model = "water" };
        MeshView pond = new() { model = "water" };
        MeshView rock = new() { model = "boulder_1" };
        foreach (var one in new[] { basin, pond, rock })
            stage.Add(one);
        var water = stage.Add(new WaterPropertyBlockSetter
        {
            findWaterType = WaterPropertyBlockSetter.FindWaterType.FindByMaterials,
            waterMaterials = ["water"], waterColor = Colour.Hex("#2080A0"), borderWidth = 0.4f,
        });
        stage.Frames();
        Assert.Equal([basin, pond], water.waterSurfacesRenderers);
        Assert.Equal((0.4f, Colour.Hex("#2080A0"), 0),
            (pond.GetFloat("_BorderWidth"), pond.GetColour("_WaterColor"), rock.GetFloat("_BorderWidth")));
    }

    [Fact]
    public void Health_reports_how_much_was_taken()
    {
        var health = new Health(10);
        var told = new List<string>();
        health.onHealthChanged += now => told.Add($"{now}");
        health.onZeroHealth += () => told.Add("zero");
        // Take returns what was really removed: 3 of 10, then only the 7 that were left, then
        // nothing. The two calls made at zero together add just one more "0" and "zero" to the
        // list.
        Assert.Equal((3, 7, 0, 0), (health.Take(3), health.Take(10), health.Take(5), health.Take(0)));
        // Healing stops at the maximum of 10, and a negative amount raises no event.
        health.Heal(99);
        health.Heal(-1);
        Assert.Equal(["7", "0", "zero", "0", "zero", "10"], told);
    }
}
