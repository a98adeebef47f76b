using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Inventory.Items;

/// <summary>Some pieces of an item that lie in the world.</summary>
public interface IPickUpResource
{
    CommonItem resourceType { get; }
    int resourceAmount { get; set; }

    /// <summary>Flies there and is handed over on arrival.</summary>
    void TweenTo(IResourceRecipient recipient, Transform tweenTarget);

    void IgnorePickUpAnimation_Play();
    void Destroy();
}
