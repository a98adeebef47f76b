namespace Dunefall.Game.Inventory.Attributes;

public static class GameplayTagExtension
{
    public static bool HasAllTags(this List<GameplayTag> tags, GameplayTag[] wanted)
    {
        foreach (var tag in wanted)
            if (!tags.Contains(tag))
                return false;
        return true;
    }
}
