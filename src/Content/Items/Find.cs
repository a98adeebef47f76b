using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Content.Items;

/// <summary>Something that lies on the ground until the hero takes it. Once taken, it never returns.</summary>
static class Find
{
    /// <summary>Places an item in the scene. <paramref name="key"/> identifies it in saves and must never
    /// change.</summary>
    public static SceneObject Lying(CommonItem item, int pieces, Vector3 at, string key)
    {
        var pickup = item.GetTemplate("pickup")!.Compose();
        var state = new SceneObjectActiveStateSave();
        var holder = new SceneObject(item.name + " Find", at)
        {
            state, pickup, new TemplateSaveKeysContainer { keys = { [state] = key } }
        };
        var lying = pickup.Get<PickUpResource>()!;
        lying.resourceAmount = pieces;
        lying.onTake += () => holder.SetActive(false);
        return holder;
    }
}
