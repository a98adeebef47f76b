namespace Dunefall.Game.Spare.Player.View;

/// <summary>Activates other objects together with its own.</summary>
public sealed class SetActiveOnEnable : Component
{
    public SceneObject[] targets = [];

    /// <summary>Deactivates the other objects, too, when its own is deactivated.</summary>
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
