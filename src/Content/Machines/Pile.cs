using Dunefall.Content.Items;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;

namespace Dunefall.Content.Machines;

/// <summary>Creates piles of items that belong to a building or a machine. Each is named after its place and its
/// purpose, such as "Sieve In", "Sieve Out" or "House A Coins". That name is its key in saves.</summary>
static class Pile
{
    /// <summary>Metres added to the hero's own reach when he fills a pile.</summary>
    const float Reach = 1.2f;

    /// <summary>Metres added to the hero's own reach when he collects from a pile.</summary>
    const float CollectingReach = 1.2f;

    const float PieceScale = 0.75f;

    /// <summary>Metres between two pieces.</summary>
    const float Spacing = 0.46f;

    /// <summary>Creates the hidden store inside a machine. The hero fills it, and his items fly to its
    /// <see cref="ResourcesCargo.factoryLoad"/>. For a large machine, <paramref name="front"/> is the place where the
    /// hero stands.</summary>
    public static ResourcesCargo Inside(string place, Vector3 mouth, int room, Vector3 front = default)
    {
        var load = new SceneObject("Mouth", at: mouth);
        var pile = new ResourcesCargo
        {
            maxResources = new Cell(1, room, 1), resourcesHolder = load.transform, factoryLoad = load.transform,
            hideViews = true, collectableResources = false, resourceScale = PieceScale,
        };
        New(place + " In", default, pile,
            new SphereCollider { radius = Reach, center = front + new Vector3(0, 0.5f, -0.3f), isTrigger = true },
            load);
        return pile;
    }

    /// <summary>Creates a visible pile that the hero fills.</summary>
    public static ResourcesCargo In(string place, Vector3 at, Cell size)
    {
        var pile = Open(size);
        pile.collectableResources = false;
        var reach = new SphereCollider { radius = Reach, center = new Vector3(0, 0.5f, 0), isTrigger = true };
        New(place + " In", at, pile, reach, pile.resourcesHolder.sceneObject, MachineDisplay.Amount(pile));
        return pile;
    }

    /// <summary>Composes a mat on the ground that shows where a pile belongs and which item is wanted.</summary>
    public static SceneObject Mat(ResourcesCargo pile)
    {
        var wanted = new Image { keepsAspect = true };
        pile.resourceSprite = wanted;
        var mat = Ui.InWorld("Mat", pile.transform.LocalPosition + new Vector3(0, 0.05f, -0.25f),
            new Vector2(200, 130), pitch: 90,
            Shapes.Fill("Rim", Colour.White, 34), Shapes.Fill("Field", Palette.PaleGold, 27, edge: 7),
            Ui.Object("Wanted", Anchor.Bottom, new Vector2(92), new Vector2(0, 8), wanted));
        mat.Get<Canvas>()!.isHiddenByThings = true;
        return mat;
    }

    /// <summary>Creates a pile of finished items that the hero collects.</summary>
    public static ResourcesCargo Out(string place, Vector3 at, Cell size) => Giving(place + " Out", at, size);

    /// <summary>Creates a pile of earned coins that the hero collects.</summary>
    public static ResourcesCargo Coins(string place, Vector3 at, Cell size)
    {
        var pile = Giving(place + " Coins", at, size);
        pile.cargoResourceType = Item.Coin;
        return pile;
    }

    /// <summary>Creates the load on somebody's back, which belongs on his figure. It isn't saved.</summary>
    public static ResourcesCargo OnBack()
    {
        var load = new SceneObject("Load", at: new Vector3(0, -0.35f, -0.25f));
        var pile = new ResourcesCargo
        {
            layout = { heightPadding = 0 }, resourcesHolder = load.transform,
            resourceScale = 1.2f, collectableResources = false, playerCanAddResources = false, save = false,
        };
        _ = new SceneObject("Back") { new BoneFollower { bone = "back" }, pile, load };
        return pile;
    }

    static ResourcesCargo Giving(string name, Vector3 at, Cell size)
    {
        var pile = Open(size);
        pile.playerCanAddResources = false;
        pile.triggerRadius = CollectingReach;
        New(name, at, pile, pile.resourcesHolder.sceneObject, MachineDisplay.Amount(pile),
            new ResourceFinder { stock = Lying });
        return pile;

        int Lying(InventoryElement item) =>
            pile.collectableResources && item is CommonItem one ? pile.GetItemCount(one) : 0;
    }

    /// <summary>Creates a visible pile. It is turned around, so that it grows from the machine towards the
    /// front.</summary>
    static ResourcesCargo Open(Cell size) => new()
    {
        maxResources = size,
        layout = { spacing = new Vector2(Spacing), heightPadding = 0.08f, heightSpacing = -0.12f },
        resourcesHolder = new SceneObject("Holder", yaw: 180).transform, resourceRotation = Angles.FromEuler(90, 0, 0),
    };

    static void New(string name, Vector3 at, ResourcesCargo pile, params EngineObject[] parts)
    {
        var sound = new AudioSource { spatialBlend = 1 };
        pile.sound.source = sound;
        new SceneObject(name, at: at, layer: Layers.Cargo)
        {
            pile, sound, new TemplateSaveKeysContainer { keys = { [pile] = name } }
        }.Add(parts);
    }
}
