namespace Dunefall.Engine.Animation;

/// <summary>What a layer of an animation is playing. <c>NormalisedTime</c> counts cycles and grows beyond 1;
/// <c>Length</c> is the length of one cycle in seconds.</summary>
public readonly record struct StateInfo(string Name, string Tag, float NormalisedTime, float Length, bool IsLooping)
{
    public static readonly StateInfo None = new("", "", 0, 0, false);
}
