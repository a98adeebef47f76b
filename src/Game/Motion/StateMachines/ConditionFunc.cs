using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>A condition that asks a method of its owner. Without a method, it is never met.</summary>
public sealed class ConditionFunc(Func<bool>? decideFunc = null) : Condition
{
    Func<bool>? decideFunc = decideFunc;

    public void SetDecideFunc(Func<bool> decide) => decideFunc = decide;

    protected override void Awake(IDiNode node)
    {
        if (decideFunc is null)
            Log.Error("A transition has a condition without a function, so it never happens");
    }

    protected override bool Decide() => decideFunc?.Invoke() ?? false;
}
