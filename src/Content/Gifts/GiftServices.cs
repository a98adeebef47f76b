using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Game.Gifts.Rewards;

namespace Dunefall.Content.Gifts;

/// <summary>What every scene needs through which the hero goes: what he was lent goes with him.</summary>
public static class GiftServices
{
    public static SceneObject Compose() => new("Gift Services")
    {
        new GameplayRewardsService(),
        new PromisedCoins(),
        new ServiceContainer { services = [new(new GoldChestSpawnService(), AddToExternal: true)] },
    };
}
