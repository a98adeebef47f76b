using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>A character has these tags for as long as this part of him is on.</summary>
public sealed class AddTagOnEnable : Component
{
    GameplayAttributes? attributes;

    public GameplayTag[] tags = [];

    protected override void OnCreate() => attributes = GetInParents<GameplayAttributes>();

    protected override void OnEnable()
    {
        foreach (var tag in tags)
            attributes?.AddTag(tag);
    }

    protected override void OnDisable()
    {
        foreach (var tag in tags)
            attributes?.RemoveTag(tag);
    }
}
