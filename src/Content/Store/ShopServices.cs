using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Vip;

namespace Dunefall.Content.Store;

/// What every scene needs in which the player can watch a film for a gift or buy something.
public static class ShopServices
{
    public static SceneObject Compose() => new("Shop Services")
    {
        new ServiceContainer
        {
            services =
            [
                new(new VideoCountGroupService { configs = Films.All }, AddToExternal: true),
                new(new VipCustomTimerService { config = Prices.Packs }, AddToExternal: true),
            ],
        },
    };
}
