using System.Diagnostics;
using System.Threading.Tasks;

namespace Dunefall.Game.Spare.Core.Effects;

/// <summary>Blurs a picture on several cores. Three passes, each of which averages neighbouring pixels, come close to a
/// Gaussian blur.</summary>
public static class ParallelGaussianBlur
{
    const int Channels = 4;
    const int Passes = 3;

    static readonly ParallelOptions pOptions = new() { MaxDegreeOfParallelism = 8 };

    /// <summary>Time that the last picture took.</summary>
    public static double TimeUsedMilliseconds { get; private set; }

    /// <summary>Blurs the picture in place. <paramref name="pixels"/> holds red, green, blue and alpha of each pixel in
    /// turn.</summary>
    public static void GaussianBlur(byte[] pixels, int width, int height, int Radial)
    {
        long start = Stopwatch.GetTimestamp();
        Parallel.For(0, Channels, pOptions, channel => Blur(pixels, channel, width, height, Radial));
        TimeUsedMilliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static void Blur(byte[] pixels, int channel, int width, int height, int sigma)
    {
        int[] source = new int[width * height];
        int[] target = new int[width * height];
        for (int i = 0; i < source.Length; i++)
            source[i] = pixels[i * Channels + channel];
        foreach (int radius in Radii(sigma))
        {
            Parallel.For(0, height, pOptions, y => Mean(source, target, y * width, 1, width, radius));
            Parallel.For(0, width, pOptions, x => Mean(target, source, x, width, height, radius));
        }
        for (int i = 0; i < source.Length; i++)
            pixels[i * Channels + channel] = (byte)Math.Clamp(source[i], 0, 255);
    }

    static int[] Radii(int sigma)
    {
        int variance = 12 * sigma * sigma;
        int narrow = (int)Math.Sqrt(variance / Passes + 1);
        if (narrow % 2 == 0)
            narrow--;
        double narrowPasses =
            Math.Round((variance - Passes * narrow * narrow - 4 * Passes * narrow - 3 * Passes) / (-4.0 * narrow - 4));
        var radii = new int[Passes];
        for (int i = 0; i < Passes; i++)
            radii[i] = ((i < narrowPasses ? narrow : narrow + 2) - 1) / 2;
        return radii;
    }

    /// <summary>Averages the values of one row or column with their neighbours. Beyond the ends, the outermost values
    /// are repeated.</summary>
    static void Mean(int[] from, int[] to, int start, int step, int length, int radius)
    {
        int At(int place) => from[start + Math.Clamp(place, 0, length - 1) * step];
        double share = 1.0 / (2 * radius + 1);
        int sum = 0;
        for (int i = -radius - 1; i < radius; i++)
            sum += At(i);
        for (int i = 0; i < length; i++)
        {
            sum += At(i + radius) - At(i - radius - 1);
            to[start + i * step] = (int)Math.Round(sum * share);
        }
    }
}
