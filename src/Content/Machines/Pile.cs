using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;

namespace Dunefall.Content.Machines;

/// <summary>Where things lie that belong to a place. It is called after the place and what it is for: "Sieve In",
/// "Sieve Out", "House A Coins". That name is its key in saves.</summary>
static class Pile
{
    /// <summary>What is added to the hero's own reach, in metres, when he gives and when he collects.</summary>
    const float Reach = 1.2f;
    const float Draw = 1.2f;

    const float PieceSize = 0.75f;
    const float Step = 0.46f;

    /// <summary>Takes from the hero who stands at it, and keeps what he gives out of sight: the inside of a machine.
    /// Pieces fly to its <see cref="ResourcesCargo.factoryLoad"/>. Of something large, <paramref name="front"/> is
    /// where he stands.</summary>
    public static ResourcesCargo Inside(string place, Vector3 mouth, int room, Vector3 front = default)
    {
        var load = new SceneObject("Mouth", at: mouth);
        var pile = new ResourcesCargo
        {
            maxResources = new Cell(1, room, 1), resourcesHolder = load.transform, factoryLoad = load.transform,
            hideViews = true, collectableResources = false, resourceScale = PieceSize,
        };
        New(place + " In", default, pile,
            new SphereCollider { radius = Reach, center = front + new Vector3(0, 0.5f, -0.3f), isTrigger = true },
            load);
        return pile;
    }

    /// <summary>Takes from the hero, and shows how much there is.</summary>
    public static ResourcesCargo In(string place, Vector3 at, Cell size)
    {
        var pile = Open(size);
        pile.collectableResources = false;
        var reach = new SphereCollider { radius = Reach, center = new Vector3(0, 0.5f, 0), isTrigger = true };
        New(place + " In", at, pile, reach, pile.resourcesHolder.sceneObject, MachineDisplay.Amount(pile));
        return pile;
    }

    /// <summary>Shows where a pile will be and what is wanted there.</summary>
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

    /// <summary>Gives to the hero what was made there.</summary>
    public static ResourcesCargo Out(string place, Vector3 at, Cell size) => Giving(place + " Out", at, size);

    /// <summary>Gives him what was earned there.</summary>
    public static ResourcesCargo Coins(string place, Vector3 at, Cell size)
    {
        var pile = Giving(place + " Coins", at, size);
        pile.cargoResourceType = Item.Coin;
        return pile;
    }

    static ResourcesCargo Giving(string name, Vector3 at, Cell size)
    {
        var pile = Open(size);
        pile.playerCanAddResources = false;
        pile.triggerRadius = Draw;
        New(name, at, pile, pile.resourcesHolder.sceneObject, MachineDisplay.Amount(pile),
            new ResourceFinder { stock = Lying });
        return pile;

        int Lying(InventoryElement item) =>
            pile.collectableResources && item is CommonItem one
                && pile.GetItemCount(one) is >= MachineDisplay.WorthTelling and var count ? count : 0;
    }

    /// <summary>The first column is the one behind, at the machine.</summary>
    static ResourcesCargo Open(Cell size) => new()
    {
        maxResources = size, layout = { spacing = new Vector2(Step), heightPadding = 0.08f, heightSpacing = -0.12f },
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
