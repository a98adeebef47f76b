namespace Dunefall.Interface;

/// <summary>A part of a texture. Its upper left and lower right corners are shares of the texture's width and
/// height.</summary>
readonly record struct Patch(uint Texture, Vector2 From, Vector2 To)
{
    /// <summary>Returns a part of this patch, between two corners that are shares of its width and height.</summary>
    public Patch Part(Vector2 from, Vector2 to) => new(Texture, From + (To - From) * from, From + (To - From) * to);
}
