namespace Dunefall.Game.Inventory.Items;

/// <summary>Pieces of an item that lie in the world until the hero picks them up.</summary>
public interface IPickUpResource
{
    CommonItem resourceType { get; }
    int resourceAmount { get; set; }

    /// <summary>Returns whether somebody who is near can pick up the pieces, because neither sand nor a wall lies
    /// between them and him.</summary>
    bool IsOpenTo(Vector3 place) => true;

    /// <summary>Flies to the target and gives the pieces to the recipient on arrival.</summary>
    void TweenTo(IResourceRecipient recipient, Transform tweenTarget);

    void IgnorePickUpAnimation_Play();
    void Destroy();
}
