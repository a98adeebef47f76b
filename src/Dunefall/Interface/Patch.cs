using System.Numerics;

namespace Dunefall.Interface;

/// <summary>A part of a sheet's page, from its upper left to its lower right corner, both from 0 to 1.</summary>
readonly record struct Patch(uint Texture, Vector2 From, Vector2 To)
{
    /// <summary>The part of it between two shares of its width and height.</summary>
    public Patch Part(Vector2 from, Vector2 to) => new(Texture, From + (To - From) * from, From + (To - From) * to);
}
