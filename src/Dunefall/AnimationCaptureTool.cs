using Raylib_cs;

namespace Dunefall;

/// <summary>Turns what was drawn on a texture into a picture.</summary>
static class AnimationCaptureTool
{
    /// <summary>Without transparency, the right way up.</summary>
    public static Image RenderTextureToTexture2D(RenderTexture2D renderTexture)
    {
        var image = Raylib.LoadImageFromTexture(renderTexture.Texture);
        Raylib.ImageFlipVertical(ref image);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        return image;
    }
}
