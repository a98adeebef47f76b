namespace Dunefall.Game.Upgrades.Locks;

/// <summary>A lock in the world that the player opens once, such as a barrier that needs the right tool.
/// <see cref="UIConditionModule"/> is its card.</summary>
public sealed class ConditionModule : Component
{
    public List<IUP_Condition> conditions = [];

    protected override void OnCreate()
    {
        foreach (var one in conditions)
            one.Init();
    }

    public bool IsAllDone()
    {
        foreach (var one in conditions)
            if (!one.condition())
                return false;
        return true;
    }
}
