namespace Dunefall.Game.Production;

/// <summary>The rule for every place where people buy something: a sale needs its goods, and room for the
/// coins.</summary>
static class Sale
{
    /// <summary>Returns the pile that stops a sale: that of the coins if the payment has no room there, or else that of
    /// the goods if there are too few. Null if nothing stops it.</summary>
    public static ResourcesCargo? FindObstacle(ResourcesCargo goods, int pieces, ResourcesCargo coins, int payment)
    {
        if (!coins.CanAddSlots(payment))
            return coins;
        return goods.count < pieces ? goods : null;
    }
}
