using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Content.Scenery;

/// <summary>Foam along the edge of water. It grows wider and narrower like small waves.</summary>
sealed class Shoreline : Component
{
    const float WidthMetres = 0.09f;
    const float SwellMetres = 0.035f;
    const float SecondsOfWave = 3.2f;

    const float ToleranceMetres = 0.0002f;

    /// <summary>Share of the distance from the middle at which the foam lies, because the outermost water is covered by
    /// stones.</summary>
    const float WithinStones = 0.965f;

    /// <summary>Metres by which the foam lies above the water.</summary>
    const float AboveWater = 0.012f;

    readonly LineView foam = new();

    /// <summary>Name of the model that contains the water.</summary>
    public required string model;

    /// <summary>Height of the water's surface within the model, in metres.</summary>
    public required float level;

    protected override void OnCreate() => sceneObject.Add(foam);

    protected override void OnStart()
    {
        var water = Model.Find(model, this).Mesh;
        var surface = MeshEdgeUtility.GetEdges(water.triangles);
        surface.RemoveAll(edge => !IsSurface(water.triangles.AsSpan(edge.triangleIndex, 3)));
        foreach (var edge in MeshEdgeUtility.SortEdges(MeshEdgeUtility.FindBoundary(surface)))
            foam.points.Add(PlaceOf(edge.v1));
        foam.points.Add(foam.points[0]);

        bool IsSurface(ReadOnlySpan<int> corners)
        {
            foreach (int corner in corners)
                if (MathF.Abs(water.positions[corner].Y - level) > ToleranceMetres)
                    return false;
            return true;
        }

        Vector3 PlaceOf(int corner) => transform.Point(water.positions[corner]
            * new Vector3(WithinStones, 1, WithinStones)) + new Vector3(0, AboveWater, 0);
    }

    protected override void Update() =>
        foam.width =
            WidthMetres + SwellMetres * MathF.Sin(MathF.Tau * (float)(GameTime.time % SecondsOfWave) / SecondsOfWave);
}
