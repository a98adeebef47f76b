namespace Dunefall.Game.Motion.Sequences;

/// <summary>A step that calls a method and is complete at once.</summary>
public sealed class Callback(Action callback) : AiNode
{
    protected override void OnEnable()
    {
        callback();
        Complete();
    }
}
