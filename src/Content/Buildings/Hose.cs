using Dunefall.Engine.Drawing;
using Dunefall.Game.Production.Water;

namespace Dunefall.Content.Buildings;

/// <summary>A hose on the ground. Swellings run along it to show the water inside.</summary>
static class Hose
{
    const int DropCount = 5;
    const float SecondsPerMetre = 0.3f;
    const float SecondsBetweenDrops = 0.75f;

    public static SceneObject Along(params Vector3[] way)
    {
        var points = new SceneObject("Way");
        var drops = new Transform[DropCount];
        var hose = new SceneObject("Hose") { points };
        for (int i = 0; i < way.Length; i++)
        {
            points.Add(new SceneObject("Point", at: way[i]));
            if (i > 0)
                hose.Add(Piece(way[i - 1], way[i]));
        }
        for (int i = 0; i < DropCount; i++)
            hose.Add((drops[i] = new SceneObject("Drop")
            {
                new MeshView { model = "hose_drop", isStatic = false }
            }.transform).sceneObject);
        hose.Add(new PipeAnimation
        {
            moveObj = drops, pointsParent = points.transform, speed = SecondsPerMetre, delay = SecondsBetweenDrops
        });
        return hose;
    }

    static SceneObject Piece(Vector3 from, Vector3 to)
    {
        var piece = new SceneObject("Piece", at: (from + to) / 2) { new MeshView { model = "hose" } };
        piece.transform.LocalRotation = Angles.Look(to - from);
        piece.transform.LocalScale = new Vector3(1, 1, Vector3.Distance(from, to));
        return piece;
    }
}
