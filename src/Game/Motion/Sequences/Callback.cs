using System;

namespace Dunefall.Game.Motion.Sequences;

/// <summary>A step that is done in the moment in which it begins.</summary>
public sealed class Callback(Action callback) : AiNode
{
    protected override void OnEnable()
    {
        callback();
        Complete();
    }
}
