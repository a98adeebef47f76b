namespace Dunefall.Engine.Animation;

/// <summary>What a layer is doing. The normalised time counts cycles and grows past 1; the length is that of one cycle
/// in seconds.</summary>
public readonly record struct StateInfo(string Name, string Tag, float NormalisedTime, float Length, bool IsLooping)
{
    public static readonly StateInfo None = new("", "", 0, 0, false);
}
