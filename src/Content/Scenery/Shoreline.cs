using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Content.Scenery;

/// <summary>Foam along the edge of water, which comes and goes.</summary>
sealed class Shoreline : Component
{
    const float Width = 0.09f;
    const float Swell = 0.035f;
    const float SecondsOfWave = 3.2f;

    const float Tolerance = 0.0002f;

    /// <summary>Stones stand in the outermost water, a little over it.</summary>
    const float WithinStones = 0.965f;
    const float AboveWater = 0.012f;

    readonly LineView foam = new();

    /// <summary>A model, and how high the water stands in it.</summary>
    public required string model;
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
                if (MathF.Abs(water.positions[corner].Y - level) > Tolerance)
                    return false;
            return true;
        }

        Vector3 PlaceOf(int corner) => transform.Point(water.positions[corner]
            * new Vector3(WithinStones, 1, WithinStones)) + new Vector3(0, AboveWater, 0);
    }

    protected override void Update() =>
        foam.width = Width + Swell * MathF.Sin(MathF.Tau * (float)(GameTime.time % SecondsOfWave) / SecondsOfWave);
}
