using System;
using System.Numerics;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Mathematics;

/// <summary>The one source of chance. Until somebody seeds it otherwise a game goes the same way each time, as tests
/// need it.</summary>
public static class GameRandom
{
    const int FirstSeed = 20_260_101;

    static Random source = new(FirstSeed);

    static GameRandom() => ProcessState.OnReset(() => Seed(FirstSeed));

    /// <summary>From 0 to 1.</summary>
    public static float Value => source.NextSingle();

    public static void Seed(int seed) => source = new Random(seed);

    /// <summary>For a generator of one's own, such as a shuffle's.</summary>
    public static int NextSeed() => source.Next();

    public static float Range(float from, float to) => from + (to - from) * source.NextSingle();

    /// <summary>From the first, included, to the second, excluded.</summary>
    public static int Range(int from, int to) => to <= from ? from : source.Next(from, to);

    /// <summary>On the level circle of radius 1.</summary>
    public static Vector3 OnCircle()
    {
        float angle = Range(0, MathF.Tau);
        return new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
    }

    public static Vector3 InsideCircle() => OnCircle() * MathF.Sqrt(Value);
}
