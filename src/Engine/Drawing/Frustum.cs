using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// The six planes round what a camera sees; their normals point inwards. Touching counts as seen.
public readonly record struct Frustum(Plane Left, Plane Right, Plane Bottom, Plane Top, Plane Near, Plane Far)
{
    public bool Sees(Vector3 point) => Sees(new Bounds(point, Vector3.Zero));

    public bool Sees(in Bounds box) =>
        Reaches(Left, box) && Reaches(Right, box) && Reaches(Bottom, box) && Reaches(Top, box) && Reaches(Near, box) && Reaches(Far, box);

    static bool Reaches(in Plane plane, in Bounds box) =>
        Plane.DotCoordinate(plane, box.Center) + Vector3.Dot(Vector3.Abs(plane.Normal), box.Extents) >= 0;
}
