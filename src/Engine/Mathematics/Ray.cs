namespace Dunefall.Engine.Mathematics;

/// <summary>A line that begins at <c>Origin</c> and goes on for ever. <c>Direction</c> has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 Point(float distance) => Origin + Direction * distance;
}
