using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Content.Items;

/// <summary>Composes items as they are seen outside the bag.</summary>
public static class PickUp
{
    const float PieceScale = 0.75f;
    const float HoverMetres = 0.12f;
    const float SecondsUp = 0.8f;
    const float SecondsPerHalfTurn = 4.5f;

    static readonly ItemIdleAnimation floating = new()
    {
        useUpAnimation = true, upY = HoverMetres, upTime = SecondsUp,
        upEasy = Ease.InOutSine, downEasy = Ease.InOutSine,
        useRotateAnimation = true, rotateTime = SecondsPerHalfTurn,
    };

    /// <summary>Pulls an item towards the hero, faster and faster.</summary>
    public static readonly PickUpAnimation DrawnIn = new()
    {
        duration = 0.28f, scaleDuration = 0.2f, offset = new Vector3(0, 0.9f, 0),
        curve = new Curve(new CurveKey(0, 0), new CurveKey(1, 1, InTangent: 2)),
    };

    /// <summary>Composes an item that lies on the ground and can be picked up.</summary>
    public static Template Lying(CommonItem item, string model) => new(item.name + " Pickup", () =>
    {
        var mesh = new MeshView { model = model, isStatic = false };
        var view = new SceneObject("View", at: new Vector3(0, 0.2f, 0), scale: PieceScale) { mesh };
        return new SceneObject(layer: Layers.Pickup)
        {
            new SphereCollider { radius = 0.4f, center = new Vector3(0, 0.4f, 0), isTrigger = true },
            new PickUpResource
            {
                resourceType = item, view = view.transform, outline = mesh,
                itemIdleAnimation = floating, pickUpAnimation = DrawnIn,
            },
            new BlobShadow { radius = 0.34f },
            view,
        };
    });

    /// <summary>Composes an item on a pile, where it lies still.</summary>
    public static Template Piled(CommonItem item, string model) => new(item.name + " on a Pile", () =>
    {
        var mesh = new MeshView { model = model, isStatic = false };
        var view = new SceneObject("View", scale: PieceScale) { mesh };
        return new SceneObject(layer: Layers.Pickup)
        {
            new SphereCollider { radius = 0.4f, isTrigger = true },
            new PickUpResource
            {
                resourceType = item, view = view.transform, outline = mesh, pickUpAnimation = DrawnIn,
            },
            view,
        };
    });

    /// <summary>Composes an item that flies to a building.</summary>
    public static Template Flying(CommonItem item, string model) =>
        new(item.name + " View",
            () => new SceneObject { new ItemView(), new MeshView { model = model, isStatic = false } });
}
