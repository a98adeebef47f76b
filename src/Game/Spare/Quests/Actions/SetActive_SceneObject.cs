using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Hides a scene object, such as a prize or a gate, while a step runs and shows it afterwards.</summary>
public sealed class SetActive_SceneObject : GameAction
{
    SceneObject owner = null!;

    public required SceneObject go;

    /// <summary>Real seconds between the end of the step and the object's return.</summary>
    public float enableDelay;

    public override void OnAwakeAction(SceneObject owner)
    {
        this.owner = owner;
        go.SetActive(false);
    }

    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction()
    {
        if (enableDelay <= 0)
            go.SetActive(true);
        else
            After(enableDelay, owner, () => go.SetActive(true));
    }
}
