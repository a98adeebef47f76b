using Dunefall.Engine.Running;

namespace Dunefall.Game.Player.Sand;

/// <summary>Calculates how much sand slows the hero while he digs it.</summary>
public sealed class MovementCalculator
{
    /// <summary>Seconds in which the hero slows down from walking to digging speed.</summary>
    public float enterSmoothTransitionDuration = 0.2f;

    /// <summary>Seconds in which the hero speeds up again after digging.</summary>
    public float exitSmoothTransitionDuration = 0.2f;

    /// <summary>Lets a small amount of sand weigh less. From <see cref="baseVolume"/> on, sand has its full
    /// weight.</summary>
    public bool useVolume = true;
    public float baseVolume = 50;
    public bool printVolume;

    public float GetLoad(float weight, float volume)
    {
        if (printVolume)
            Log.Message($"Volume of the sand before the vacuum: {volume}");
        return useVolume ? weight * Math.Clamp(volume / baseVolume, 0, 1) : weight;
    }
}
