using System;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Player.Sand;

/// <summary>How sand holds back whoever digs it.</summary>
public sealed class MovementCalculator
{
    /// <summary>Seconds from walking to digging and back.</summary>
    public float enterSmoothTransitionDuration = 0.2f;
    public float exitSmoothTransitionDuration = 0.2f;

    /// <summary>A little of the sand weighs less; from the base volume on it weighs all it can.</summary>
    public bool useVolume = true;
    public float baseVolume = 50;
    public bool printVolume;

    public float GetLoad(float weight, float volume)
    {
        if (printVolume)
            Log.Message($"{volume}");
        return useVolume ? weight * Math.Clamp(volume / baseVolume, 0, 1) : weight;
    }
}
