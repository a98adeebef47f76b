using Dunefall.Content.Panels;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Home;

/// <summary>A gate with two leaves. It opens once the hero has paid for its repair, and then stays open.</summary>
static class FieldGate
{
    const float HalfWidth = 1.6f;
    const float Height = 2.6f;

    /// <summary>Metres from the middle of the wall to the leaves, which hang on the far side of their posts.</summary>
    const float LeafOffset = 0.55f;

    /// <summary>Degrees by which each leaf turns: it ends flat against the wall, so that nobody gets behind
    /// it.</summary>
    const float OpenDegrees = 176;

    public static SceneObject Standing(string name, float x, float z, float yaw, UpgradeRecipe? price = null,
        string? shownAs = null)
    {
        var panel = Panel.Compose(name, UPEnumType.None, new Vector2(2 * HalfWidth, 0.8f), shownAs, buttons: ["OPEN"]);
        SceneObject right = Leaf(1);
        SceneObject left = Leaf(-1);
        var blocks =
            new BoxCollider { size = new Vector3(2 * HalfWidth, Height, 0.5f), center = new Vector3(0, Height / 2, 0) };
        var obstacle = new NavigationObstacle { size = blocks.size, center = blocks.center };
        var creak = new AudioSource { clip = AudioClips.Find("gate_open") };
        var door = new Door
        {
            upgradePanel = panel.Get<UpgradePanel>()!, recipe = price ?? Recipe.FieldGate,
            itemName = shownAs ?? name, icon = Sprite.Icon("gate_leaf"),
            leaves = [(right.transform, OpenDegrees), (left.transform, -OpenDegrees)],
            blocks = blocks, openSound = creak,
        };
        door.onOpened += _ => obstacle.Enabled = false;
        return new SceneObject(name, new Vector3(x, 0, z), yaw, layer: Layers.Wall)
        {
            door, creak, right, left, OpenLeaf(1), OpenLeaf(-1), panel,
            // The gate doesn't count as a wall when the game works out where people can walk, so they can pass once it
            // is open.
            new SceneObject("Closed", layer: Layers.Wall)
            {
                blocks, obstacle, new NavigationModifier { isIgnored = true }
            },
            new TemplateSaveKeysContainer { keys = { [door] = name } },
            Prop.Round("gate_post", -HalfWidth - 0.4f, 0, 0.5f), Prop.Round("gate_post", HalfWidth + 0.4f, 0, 0.5f),
        };
    }

    static SceneObject Leaf(int side)
    {
        var leaf = new SceneObject("Leaf", at: new Vector3(side * HalfWidth, 0, LeafOffset))
        {
            new SceneObject("View", yaw: side > 0 ? 180 : 0) { new MeshView { model = "gate_leaf" } },
        };
        leaf.transform.LocalScale = new Vector3(0.8f, 0.92f, 1);
        return leaf;
    }

    /// <summary>Returns the body of an open leaf. It is always there, because nobody is behind the closed
    /// gate.</summary>
    static SceneObject OpenLeaf(int side) =>
        new("Open Leaf", at: new Vector3(1.5f * side * HalfWidth, Height / 2, LeafOffset), layer: Layers.Wall)
    {
        new BoxCollider { size = new Vector3(HalfWidth, Height, 0.4f) },
    };
}
