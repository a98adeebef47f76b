using Dunefall.Engine.Running;

namespace Dunefall.Engine.Mathematics;

/// <summary>The game's only source of random numbers. They are the same in each run until a seed is set,
/// so that tests can be repeated.</summary>
public static class GameRandom
{
    const int FirstSeed = 20_260_101;

    static Random source = new(FirstSeed);

    static GameRandom() => ProcessState.OnReset(() => Seed(FirstSeed));

    /// <summary>A random number from 0 to 1.</summary>
    public static float Value => source.NextSingle();

    public static void Seed(int seed) => source = new Random(seed);

    /// <summary>Returns a seed for a separate generator, such as one that shuffles a list.</summary>
    public static int NextSeed() => source.Next();

    public static float Range(float from, float to) => from + (to - from) * source.NextSingle();

    /// <summary>Returns a random whole number from <c>from</c> up to, but not including, <c>to</c>.</summary>
    public static int Range(int from, int to) => to <= from ? from : source.Next(from, to);

    /// <summary>Returns a random point on the horizontal circle with radius 1.</summary>
    public static Vector3 OnCircle()
    {
        float angle = Range(0, MathF.Tau);
        return new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
    }

    public static Vector3 InsideCircle() => OnCircle() * MathF.Sqrt(Value);
}
