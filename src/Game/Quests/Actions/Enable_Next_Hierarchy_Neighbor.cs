namespace Dunefall.Game.Quests.Actions;

/// <summary>Switches on the next sibling of the object that holds this action, if there is one.</summary>
public sealed class Enable_Next_Hierarchy_Neighbor : GameAction
{
    SceneObject? hierarchyNeighbor;

    public override void OnStartAction(SceneObject owner)
    {
        int next = owner.transform.SiblingIndex + 1;
        if (owner.Parent is { } parent && next < parent.transform.Children.Length)
            hierarchyNeighbor = parent.transform.Children[next].sceneObject;
    }

    public override void FireAction() => hierarchyNeighbor?.SetActive(true);
}
