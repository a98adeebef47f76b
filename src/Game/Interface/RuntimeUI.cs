using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface;

/// <summary>Marks where popups in the world belong when nobody gives them a parent.</summary>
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
