namespace Dunefall.Engine.Tweens;

/// <summary>What a tween does after each round: start over, go back and forth, or continue
/// from the end of the last round.</summary>
public enum LoopMode
{
    Restart,
    Yoyo,
    Incremental,
}
