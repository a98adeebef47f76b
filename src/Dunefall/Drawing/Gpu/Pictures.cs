using System.IO;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// <summary>Creates textures, either empty or from the pictures in assets/textures.</summary>
static unsafe class Pictures
{
    // OpenGL's numbers for how a texture is read between its pixels and beyond its borders.
    const int MinFilter = 0x2801;
    const int MagFilter = 0x2800;
    const int WrapAcross = 0x2802;
    const int WrapDown = 0x2803;
    const int Nearest = 0x2600;
    const int Linear = 0x2601;
    const int NearestMipLinear = 0x2701;
    const int Clamped = 0x812F;
    const int Repeated = 0x2901;

    public static uint New(int side, PixelFormat format)
    {
        uint texture = Rlgl.LoadTexture(null, side, side, format, 1);
        Smooth(texture);
        return texture;
    }

    /// <summary>Makes the colours between a texture's pixels blend, and continues its border pixels beyond its
    /// edges.</summary>
    public static void Smooth(uint texture) => Filter(texture, Linear, Linear, Clamped);

    /// <summary>Reads a picture from assets/textures. A smooth picture also gets smaller copies of itself, which look
    /// better from far away. If the file is missing, the log says so and the picture has a single colour.</summary>
    public static Image Read(string name, bool isSmooth)
    {
        var image = Load(AssetFolder.PathOf($"textures/{name}.png"));
        if (image.Data == null)
        {
            Log.Error($"The texture \"{name}\" can't be read, so a plain colour takes its place");
            image = Raylib.GenImageColor(4, 4, new Color(221, 166, 124, 0));
        }
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        if (isSmooth)
            Raylib.ImageMipmaps(ref image);
        return image;
    }

    /// <summary>Returns an empty picture if the file can't be read. raylib gets the file's content and not its path: on
    /// Windows, it doesn't find a folder whose name has letters of another language.</summary>
    static Image Load(string path)
    {
        try
        {
            return Raylib.LoadImageFromMemory(".png", File.ReadAllBytes(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return default;
        }
    }

    /// <summary>Uploads a picture as a texture that tiles.</summary>
    public static uint Upload(Image image, bool isSmooth)
    {
        uint texture =
            Rlgl.LoadTexture(image.Data, image.Width, image.Height, PixelFormat.UncompressedR8G8B8A8, image.Mipmaps);
        Filter(texture, isSmooth ? NearestMipLinear : Nearest, isSmooth ? Linear : Nearest, Repeated);
        Raylib.UnloadImage(image);
        return texture;
    }

    static void Filter(uint texture, int min, int mag, int wrap)
    {
        Rlgl.TextureParameters(texture, MinFilter, min);
        Rlgl.TextureParameters(texture, MagFilter, mag);
        Rlgl.TextureParameters(texture, WrapAcross, wrap);
        Rlgl.TextureParameters(texture, WrapDown, wrap);
    }
}
