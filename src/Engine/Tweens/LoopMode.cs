namespace Dunefall.Engine.Tweens;

/// Start over, go back and forth, or add each round to the last.
public enum LoopMode
{
    Restart,
    Yoyo,
    Incremental,
}
