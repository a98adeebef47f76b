using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Production;

/// <summary>Works out what the hero has to keep for the current step of the story: the items that it needs, and what
/// the missing ones are made of.</summary>
sealed class Provisions(CharacterInventory inventory)
{
    /// <summary>Most products that are made one out of the other, such as glass and then lanterns. The limit ends a
    /// circle in the recipes, which tables can change.</summary>
    const int LongestChain = 4;

    /// <summary>Returns how many pieces of an item the hero has to keep. There may be fewer in his bag.</summary>
    public int Count(InventoryElement item) => Count(item, LongestChain);

    /// <summary>Returns how many pieces of an item the step itself asks for, such as in a price.</summary>
    public int CountAsked(InventoryElement item) => Count(item, chain: 0);

    /// <summary>Returns whether a maker's product is still missing, even when all that it is making is
    /// finished.</summary>
    public bool IsMissing(InventoryElement product, IMaker maker) => CountMissing(product, maker, LongestChain) > 0;

    int Count(InventoryElement item, int chain)
    {
        int count = DiNodeExternal.TryGet(out IShoppingList? story) ? story.Needs(item) : 0;
        if (chain == 0)
            return count;
        foreach (var place in ResourceFinder.AllFinders)
            if (place is { maker: { } maker, sceneObject.IsActive: true })
                foreach (var product in place.mineResources)
                    if (IsMadeOf(product, item, maker))
                        count += maker.CountIngredient(item, product, CountMissing(product, maker, chain - 1));
        return count;
    }

    int CountMissing(InventoryElement product, IMaker maker, int chain) =>
        Math.Max(0, Count(product, chain) - inventory.Collection.GetAmount(product) - maker.CountComing(product));

    /// <summary>Returns whether the hero keeps an ingredient for a product. He keeps nothing for coins, because he can
    /// earn them in many ways.</summary>
    bool IsMadeOf(InventoryElement product, InventoryElement ingredient, IMaker maker) =>
        product != inventory.softMoneyItem && maker.CountIngredient(ingredient, product, 1) > 0;
}
