using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Spare.Player.Zones;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class SandPlaneTests : OnStage
{
    const ushort Sand = 31 << 8;
    const ushort Trace = 30 << 8 | 0xff;

    readonly SandSurface surface = new();
    readonly MeshCollider wallCollider = new() { isTwoSided = true };
    readonly SandPlaneCollider walls = new();
    readonly List<SandPlane.RecalculateInfo> told = [];
    int changes;

    SandPlane Lay(SandPlane plane, SandPlaneGameplay? rules = null)
    {
        var below = new SceneObject("Walls", layer: Layers.Floor) { wallCollider, walls };
        below.transform.LocalEulerAngles = new Vector3(90, 0, 0);
        var sand = new SceneObject("Sand", layer: Layers.Floor) { surface, new MeshCollider(), plane, below };
        plane.onRecalculate += _ => changes++;
        if (rules is not null)
            sand.Add(rules);
        stage.Add(sand);
        if (rules is null)
            plane.Init();
        return plane;
    }

    void Stroke(SandPlane plane, float x, float z, double seconds)
    {
        var brush = plane.brushMaterial;
        brush.insideRadius = 0.7f / 32;
        brush.outsideRadius = 1.3f / 32;
        for (int i = 0; i < seconds * 60; i++)
        {
            brush.DrawPosition = new Vector2(x, z) / 32;
            plane.RecalculateCpuInfoOfHeightMap();
            if (plane.onRecalculateCallbacks.Count == 0)
                plane.onRecalculateCallbacks.Add((_, info) => told.Add(info));
            stage.Frames();
        }
    }

    /// <summary>Villagers follow the hero into the lane that he digs as soon as the sand rests, even while he still
    /// stands there.</summary>
    [Fact]
    public void Sand_counts_as_at_rest_even_under_a_brush_that_finds_nothing_more()
    {
        var plane = Lay(new SandPlane { sizeX = 6, sizeZ = 5 });
        stage.Run(0.2);
        int rests = 0;
        plane.onRest += () => rests++;
        Stroke(plane, 3, 2, seconds: 4);
        Assert.Equal(1, rests);
    }

    [Fact]
    public void Dug_sand_is_measured_until_nothing_changes_any_more()
    {
        var plane = Lay(new SandPlane { sizeX = 6, sizeZ = 5 });
        Assert.Equal(0, plane.cleaningProgressNormalized);
        Assert.False(plane.IsTextureLoaded);
        stage.Run(0.2);
        Assert.Equal(30, plane.startArea);
        Assert.Equal(1, changes);

        Stroke(plane, 3, 2.5f, seconds: 0.5);
        stage.Run(2);
        float gone = 30 - plane.currentArea;
        Assert.InRange(gone, MathF.PI * 0.7f * 0.7f, MathF.PI * 1.3f * 1.3f);
        Assert.Equal(gone / 30, plane.cleaningProgressNormalized, 4);
        Assert.Equal(gone, told.Sum(static one => one.deltaArea), 2);
        Assert.All(told, static one => Assert.Equal(one.hasChanges, one.deltaVolume > 0));

        int before = changes;
        Stroke(plane, 20, 20, seconds: 0.2);
        Assert.Equal(before, changes);
        Assert.False(told[^1].hasChanges);
        Assert.Empty(stage.Problems);
    }

    [Theory]
    [InlineData(2), InlineData(2.3f), InlineData(2.6f)]
    public void Between_two_dug_lanes_only_sand_that_stops_the_hero_remains_and_the_foot_of_it(float apart)
    {
        var dune = new ushort[SandPlane.HeightMapMaxSize * SandPlane.HeightMapMaxSize];
        Array.Fill(dune, (ushort)(160 << 8));
        var plane = Lay(new SandPlane { sizeX = 8, sizeZ = 5, startHeightMap = dune });
        for (float x = 0; x <= 8; x += 0.25f)
        {
            Stroke(plane, x, 1, seconds: 0.1);
            Stroke(plane, x, 1 + apart, seconds: 0.1);
        }
        int[] around = [-1, 0, 1];
        for (int i = 0; i < surface.Heights.Length; i++)
            Assert.True(surface.Heights[i] == 0
                || around.Any(row =>
                    around.Any(column => Height(i + row * SandSurface.Cells + column) > walls.threshold)));

        byte Height(int cell) => cell < 0 ? (byte)0 : SandPlane.Red(surface.Heights[cell]);
    }

    [Fact]
    public void Traces_of_sand_and_sand_outside_the_field_do_not_count()
    {
        var start = new ushort[SandPlane.HeightMapMaxSize * SandPlane.HeightMapMaxSize];
        Array.Fill(start, Trace);
        start[0] = start[5] = Sand;
        var left = (ushort[])start.Clone();
        left[5] = 0;
        var plane = Lay(new SandPlane { sizeX = 2, sizeZ = 2, startHeightMap = start, startHeightMapFromSaves = left });
        stage.Run(0.2);
        Assert.Equal((2, 1), (plane.redPixelsStartCount, plane.redPixelsCount));
        Assert.Equal(0.5f, plane.cleaningProgressNormalized);
        Assert.Equal(0, surface.Heights[8]);
    }

    /// <summary>The camera flies to such a point to show the player where sand is left.</summary>
    [Fact]
    public void Random_points_in_the_sand_are_spread_over_the_whole_field()
    {
        var plane = Lay(new SandPlane { sizeX = 20, sizeZ = 20 });
        stage.Run(0.2);
        var points = Enumerable.Range(0, 50).Select(_ => plane.GetRandomPointOnPlane(90)).ToArray();
        Assert.Contains(points, static point => point.Z > 13);
        Assert.Contains(points, static point => point.Z < 7);
        Assert.All(points, point => Assert.True(surface.HeightAt(point) > 0));
    }

    [Fact]
    public void A_field_that_never_had_any_sand_counts_as_clean()
    {
        var plane =
            Lay(new SandPlane { startHeightMap = new ushort[SandPlane.HeightMapMaxSize * SandPlane.HeightMapMaxSize] });
        stage.Run(0.2);
        Assert.Equal(1, plane.cleaningProgressNormalized);
    }

    [Fact]
    public void A_buried_place_reports_when_the_sand_over_it_is_gone()
    {
        var log = new List<string>();
        var place = new SandPlaneTrigger { radius = 0.3f };
        place.onTriggerEnter += _ => log.Add("buried");
        place.onTriggerExit += _ => log.Add("free");
        var plane = Lay(new SandPlane { sizeX = 6, sizeZ = 6, height = 1 },
            new SandPlaneGameplay { NeedSaveHeightMap = false });
        stage.Add(new SceneObject("Find", at: new Vector3(3, 0.1f, 3)) { place });
        stage.Run(1);
        Assert.Equal(["buried"], log);
        Stroke(plane, 3, 3, seconds: 0.5);
        stage.Run(1);
        Assert.Equal(["buried", "free"], log);
    }

    [Fact]
    public void Walls_stand_around_every_heap_of_sand_and_nowhere_else()
    {
        var heap = new ushort[SandPlane.HeightMapMaxSize * SandPlane.HeightMapMaxSize];
        heap[3 * SandPlane.HeightMapMaxSize + 4] = 129 << 8;
        Lay(new SandPlane { sizeX = 4, sizeZ = 4, startHeightMap = heap });
        stage.Run(0.2);
        Assert.Equal(4 * 2 * 3, wallCollider.mesh!.Triangles.Count);
        Assert.True(walls.IsInsideInCollider(new Vector3(1.125f, 0, 0.875f)));
        Assert.False(walls.IsInsideInCollider(new Vector3(1.4f, 0, 0.875f)));
        Assert.True(PhysicsWorld.Raycast(new Vector3(0, 0.5f, 0.85f), Vector3.UnitX, out var hit));
        Assert.Equal(1.025f, hit.Point.X, 0.01f);
        Assert.True(PhysicsWorld.Raycast(new Vector3(1.125f, 0.5f, 0.85f), Vector3.UnitX, out hit));
        Assert.Equal(1.225f, hit.Point.X, 0.01f);
    }

    [Fact]
    public void Sand_that_reaches_the_border_of_its_field_has_a_wall_there()
    {
        Lay(new SandPlane { sizeX = 4, sizeZ = 4 });
        stage.Run(0.2);
        Assert.True(PhysicsWorld.Raycast(new Vector3(-1, 0.5f, 2), Vector3.UnitX, out var hit));
        Assert.Equal(0, hit.Point.X, 0.01f);
        Assert.True(PhysicsWorld.Raycast(new Vector3(2, 0.5f, 5), -Vector3.UnitZ, out hit));
        Assert.Equal(4, hit.Point.Z, 0.01f);
    }
}
