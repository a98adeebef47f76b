using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.View;

/// <summary>Switches other objects on with its own.</summary>
public sealed class SetActiveOnEnable : Component
{
    public SceneObject[] targets = [];

    /// <summary>And off again with it.</summary>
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
