using Dunefall.Game.Core.Registry;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Game.Gifts.Rewards;

namespace Dunefall.Content.Gifts;

/// <summary>Services for every scene that the hero visits. They let borrowed tools and promised coins travel with
/// him.</summary>
public static class GiftServices
{
    public static SceneObject Compose() => new("Gift Services")
    {
        new GameplayRewardsService(),
        new PromisedCoins(),
        new ServiceContainer { services = [new(new GoldChestSpawnService(), AddToExternal: true)] },
    };
}
