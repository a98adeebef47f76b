using Dunefall.Content.Items;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Journeys;

/// <summary>Makes hiding places for keys, and the marks that show where to dig.</summary>
static class Hiding
{
    /// <summary>Makes a hiding place. If it doesn't hold the key, it holds a few coins, so the player never searches in
    /// vain.</summary>
    public static SceneObject Place(string name, Vector2 at, bool isKey) =>
        isKey ? KeyAt(name, at, Lying) : Find.Lying(Item.Coin, 5, new Vector3(at.X, 0, at.Y), name);

    /// <summary>Makes a thing that sticks out of the sand just behind something buried, so that the player knows where
    /// to dig. Once he has dug out all around it, it stands on the ground and blocks the way there.</summary>
    public static SceneObject Mark((string model, Vector2 size) mark, Vector2 thing)
    {
        const float behindMetres = 1.1f;
        const float bodyMetres = 2;
        const float roomMetres = 2;
        var body = Prop.Late(new SceneObject("Body", layer: Layers.Wall)
        {
            new BoxCollider
            {
                size = new Vector3(mark.size.X, bodyMetres, mark.size.Y), center = new Vector3(0, bodyMetres / 2, 0)
            },
        });
        body.SetActive(false);
        var letOut = new DisableCollidersIfPlayerInside();
        var resting = new RestingOnSand();
        // The body gets solid only where the hero can walk round it. It could close the narrow lane that he has dug.
        resting.hasRoom = () => !SandPlaneGameplay.IsLeftAround(resting.transform.Position, roomMetres);
        resting.onGround += () =>
        {
            body.SetActive(mark.size != default);
            letOut.StartCheck();
        };
        return new("Mark", new Vector3(thing.X, 0, thing.Y + behindMetres))
        {
            resting, letOut,
            new SceneObject("View", yaw: thing.X * 40) { new MeshView { model = mark.model }, body },
        };
    }

    /// <summary>Hides a key on or in a breakable thing, at a place relative to it. When the thing breaks, the key falls
    /// to <paramref name="falls"/>, relative to the thing, or else towards the hero.</summary>
    public static SceneObject KeyIn(SceneObject thing, string name, Vector3 at, Vector3? falls = null)
    {
        const float secondsToFall = 0.35f;
        const float fallMetres = 1.5f;
        var place = thing.transform.LocalPosition;
        var holder = thing.GetInChildren<ExtractableResource>(includeInactive: true)!;
        return KeyAt(name, new Vector2(place.X, place.Z), (item, key) =>
        {
            var find = Lying(item, key);
            var pickup = find.GetInChildren<PickUpResource>(includeInactive: true)!;
            pickup.interactionAtStart = false;
            pickup.transform.LocalPosition = Vector3.Transform(at, thing.transform.LocalRotation);
            holder.onFelled += _ =>
            {
                var offset = falls ?? fallMetres * TowardsHero(find.transform.Position);
                pickup.transform
                    .TweenJump(find.transform.Position + offset, offset.Length() / 2, 1,
                        secondsToFall * offset.Length())
                    .OnComplete(() => pickup.SetTriggerEnable(true));
            };
            return find;
        }, holder);
    }

    static Vector3 TowardsHero(Vector3 place) =>
    Vector3.Normalize((DiNodeExternal.Get<PlayerRoot>()!.transform.Position - place) with { Y = 0 });

    static SceneObject Lying(CommonItem item, string key) => Find.Lying(item, 1, default, key);

    static SceneObject KeyAt(string name, Vector2 at, Func<CommonItem, string, SceneObject> find,
        ExtractableResource? holder = null) =>
        new(name, new Vector3(at.X, 0, at.Y))
    {
        new KeySpawn
        {
            holder = holder,
            KeyTemplate = new Template("Key", () => find(Item.Key, name)),
            ExtinguisherTemplate = new Template("Extinguisher", () => find(Item.Extinguisher, name)),
        },
    };
}
