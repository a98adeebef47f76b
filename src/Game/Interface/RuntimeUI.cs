using Dunefall.Engine.Running;

namespace Dunefall.Game.Interface;

/// <summary>Marks the default parent of popups that appear in the world.</summary>
public sealed class RuntimeUI : Component
{
    static Transform? parent;

    static RuntimeUI() => ProcessState.OnReset(() => parent = null);

    protected override void OnCreate()
    {
        if (parent == null)
            parent = transform;
    }

    public static Transform? GetParent() => parent == null ? null : parent;
}
