using Raylib_cs;

namespace Dunefall;

/// <summary>Reads single pictures back from the graphics card. Despite its name, it captures no animations.</summary>
static class AnimationCaptureTool
{
    /// <summary>Returns the picture on a texture, the right way up and without transparency.</summary>
    public static Image RenderTextureToTexture2D(RenderTexture2D renderTexture)
    {
        var image = Raylib.LoadImageFromTexture(renderTexture.Texture);
        Raylib.ImageFlipVertical(ref image);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        return image;
    }
}
