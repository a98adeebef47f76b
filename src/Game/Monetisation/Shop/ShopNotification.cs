using Dunefall.Game.Core.Registry;
using Dunefall.Game.Monetisation.Limits;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>A dot on the shop's button that appears when the player can get gems for free.</summary>
public sealed class ShopNotification : Component
{
    CountGroup gems = null!;

    public required SceneObject notification;

    public void UpdateState() => notification.SetActive(gems.IsReady);

    protected override void OnStart()
    {
        gems = DiNodeExternal.Get<VideoCountGroupService>()!.GetGroup(GroupType.ShopGems)!;
        gems.OnChangeState += UpdateState;
        UpdateState();
    }
}
