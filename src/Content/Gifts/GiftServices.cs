using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Game.Gifts.Rewards;

namespace Dunefall.Content.Gifts;

/// What every scene needs through which the hero goes: what he was lent goes with him.
public static class GiftServices
{
    public static SceneObject Compose() => new("Gift Services")
    {
        new GameplayRewardsService(),
        new PromisedCoins(),
        new ServiceContainer { services = [new(new GoldChestSpawnService(), AddToExternal: true)] },
    };
}
