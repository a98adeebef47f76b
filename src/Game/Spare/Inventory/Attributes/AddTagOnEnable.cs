using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Spare.Inventory.Attributes;

/// <summary>Gives a character these tags while this component is enabled.</summary>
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
