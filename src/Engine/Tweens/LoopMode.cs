namespace Dunefall.Engine.Tweens;

/// <summary>Start over, go back and forth, or add each round to the last.</summary>
public enum LoopMode
{
    Restart,
    Yoyo,
    Incremental,
}
