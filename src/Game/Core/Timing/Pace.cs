using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Timing;

/// <summary>Tells when the next piece is due of something that is done piece by piece, such as a payment. The pause
/// after a piece begins when that piece was due, not in the frame that noticed it, so the work takes equally long at
/// any frame rate. Several pieces can be due in a long frame:
/// <c>while (pace.IsDue) { Throw(); pace.Pause(0.1f); }</c></summary>
public struct Pace
{
    /// <summary>Keeps a pause of 0 from making pieces due for ever within one frame.</summary>
    const float ShortestPauseSeconds = 0.001f;

    double due;

    public readonly bool IsDue => due <= GameTime.time;

    /// <summary>Seconds until the next piece is due; negative if it is overdue.</summary>
    public readonly float SecondsLeft => (float)(due - GameTime.time);

    /// <summary>Sets the time until the next piece. If this piece was already due in an earlier frame, it had to wait
    /// for something else, such as material. The pause then begins now, so that nothing is made up for in a
    /// burst.</summary>
    public void Pause(float seconds)
    {
        bool hasWaited = due <= GameTime.time - GameTime.deltaTime;
        due = (hasWaited ? GameTime.time : due) + MathF.Max(seconds, ShortestPauseSeconds);
    }
}
