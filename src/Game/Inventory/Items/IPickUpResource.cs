using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Inventory.Items;

/// Some pieces of an item that lie in the world.
public interface IPickUpResource
{
    CommonItem resourceType { get; }
    int resourceAmount { get; set; }

    /// Flies there and is handed over on arrival.
    void TweenTo(IResourceRecipient recipient, Transform tweenTarget);

    void IgnorePickUpAnimation_Play();
    void Destroy();
}
