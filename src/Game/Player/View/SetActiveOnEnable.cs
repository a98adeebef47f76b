using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.View;

/// Switches other objects on with its own.
public sealed class SetActiveOnEnable : Component
{
    public SceneObject[] targets = [];

    /// And off again with it.
    public bool notActiveOnDisable;

    protected override void OnEnable()
    {
        foreach (var target in targets)
            target.SetActive(true);
    }

    protected override void OnDisable()
    {
        if (!notActiveOnDisable)
            return;
        foreach (var target in targets)
            target.SetActive(false);
    }
}
