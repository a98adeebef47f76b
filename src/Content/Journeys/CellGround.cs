using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Journeys;

/// <summary>Makes the ground of a journey's cells, which are 20 by 20 metres each: paved paths, and no dunes of the
/// surrounding desert.</summary>
static class CellGround
{
    const float HalfCellMetres = 10;
    const float CornerRadiusMetres = 2.6f;
    const float WideRadiusMetres = 0.8f;
    const float NarrowRadiusMetres = 0.65f;

    /// <summary>Metres by which the ground without dunes reaches beyond its cell. The round corners of four cells then
    /// leave no sand between them.</summary>
    static readonly float marginMetres =
        CornerRadiusMetres - (CornerRadiusMetres - DuneShape.Waviness) / MathF.Sqrt(2);

    static readonly Strip street = new(-HalfCellMetres, -4, HalfCellMetres, -4, WideRadiusMetres);
    static readonly Strip pathNorth = new(0, -HalfCellMetres, 0, HalfCellMetres, 1);
    static readonly Strip toWayOut = new(0, -6.4f, 4.4f, -6.4f, NarrowRadiusMetres);

    /// <summary>If the camp is buried, the path north leads around the sand.</summary>
    public static GroundPatch Camp(bool isBuried) => isBuried
        ? Free(
            street,
            new(0, -8, 0, -4, WideRadiusMetres),
            new(5.4f, -4, 5.4f, 8, NarrowRadiusMetres),
            new(5.4f, 8, 0, 8, NarrowRadiusMetres),
            new(0, 8, 0, HalfCellMetres, NarrowRadiusMetres),
            toWayOut)
        : Free(street, new(0, -8, 0, HalfCellMetres, WideRadiusMetres), toWayOut);
    public static GroundPatch Passage() =>
        Free(street, pathNorth, new(0, -7, -3.2f, -7, NarrowRadiusMetres), new(-4.4f, 7, 4.4f, 7, 1.6f));
    public static GroundPatch Scrap() => Free(street, pathNorth);
    public static GroundPatch Dune() => Free(street, pathNorth);
    public static GroundPatch Grove() => Free(street, pathNorth, new(-5.6f, -4, -5.6f, 0.6f, NarrowRadiusMetres));
    public static GroundPatch Wreck() => Free(street, pathNorth, new(0, 6.8f, -4.8f, 6.8f, NarrowRadiusMetres));

    /// <summary>Paths to the gap in the fenced square of the scrap cell. The gap is in its north side or in its east
    /// side.</summary>
    public static GroundPatch IntoFold(bool opensNorth) => new()
    {
        paths = opensNorth
            ? [new(0, 6.4f, 5, 6.4f, NarrowRadiusMetres), new(5, 6.4f, 5, 2.2f, NarrowRadiusMetres)]
            : [new(6, -4, 8.8f, -4, NarrowRadiusMetres), new(8.8f, -4, 8.8f, 2.2f, NarrowRadiusMetres),
                new(8.8f, 2.2f, 5, 2.2f, NarrowRadiusMetres)],
    };

    /// <summary>Shortens the paths so that they end before a side of the cell that is walled off.</summary>
    public static void EndPaths(GroundPatch ground, bool isWestOpen, bool isEastOpen, bool isSouthOpen,
        bool isNorthOpen)
    {
        Vector2 least = new(-Reach(isWestOpen), -Reach(isSouthOpen));
        Vector2 most = new(Reach(isEastOpen), Reach(isNorthOpen));
        for (int i = 0; i < ground.paths.Count; i++)
            ground.paths[i] = ground.paths[i] with
            {
                From = Vector2.Clamp(ground.paths[i].From, least, most),
                To = Vector2.Clamp(ground.paths[i].To, least, most),
            };

        static float Reach(bool isOpen) => isOpen ? HalfCellMetres : HalfCellMetres - 3;
    }

    /// <summary>Makes ground without dunes. Strips with round ends lie side by side until they cover the square
    /// cell.</summary>
    static GroundPatch Free(params List<Strip> paths)
    {
        const float stripMetres = 1.3f;
        float reach = HalfCellMetres + marginMetres - CornerRadiusMetres;
        var ground = new GroundPatch { paths = paths };
        for (float z = -reach; z < reach + stripMetres; z += stripMetres)
            ground.clearings.Add(
                new Strip(-reach, MathF.Min(z, reach), reach, MathF.Min(z, reach), CornerRadiusMetres));
        return ground;
    }
}
