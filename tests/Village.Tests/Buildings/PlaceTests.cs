/*
 * Looks for things that stand in each other's way by laying flat rectangles over the ground and
 * asking the physics world which of them overlap. Ground collects the rectangles of a thing,
 * including inactive parts that appear only later, and Cover makes each one as a box collider on
 * the stage. The sand test uses the same Cover for whole fields, while the gift test asks the
 * drawn ground whether it is paved.
 */
using System.Linq;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Village.Tests.Buildings;

/// <summary>Tests that nothing in the village was placed where something else stands or will be built.</summary>
public sealed class PlaceTests : InGame
{
    /// <summary>Metres by which two things may overlap, because most of them are rounder than their measured
    /// rectangle.</summary>
    const float AllowedOverlapMetres = 0.4f;

    /// <summary>Things that were composed together may overlap, such as a villager and the beams that bury
    /// her.</summary>
    [Fact]
    public void No_two_things_in_the_village_overlap()
    {
        // The world's children are quarters, and their children are the things compared. Whatever
        // lies deeper belongs to one thing and isn't checked against itself.
        var quarters = World.actualWorld!.transform.Children.ToArray();
        var things = quarters.SelectMany(static quarter => quarter.Children.ToArray())
            .Select(one => (name: Name(one), ground: Ground(one).ToArray())).ToArray();
        var shared = new List<string>();
        // Each thing is compared only with those before it, so a pair is reported once. For each
        // pair the first overlapping rectangle gives the place in the message.
        for (int i = 0; i < things.Length; i++)
            foreach (var (name, ground) in things[..i])
                if (things[i].ground.FirstOrDefault(mine => ground.Any(other => PhysicsWorld.Overlaps(mine, other)))
                    is { transform.Position: var place })
                    shared.Add(
                        $"{things[i].name} and {name} overlap at {place.X}, {place.Z}: move one to free ground.");
        // All overlaps are collected and reported together, so one run shows everything that has
        // to be moved.
        Assert.True(shared.Count == 0, string.Join('\n', shared));
    }

    [Fact]
    public void No_two_fields_of_sand_overlap()
    {
        var fields = SceneManager.FindAll<SandPlane>(includeInactive: true).ToArray();
        // TakeWhile stops at the field itself, which leaves out the pair with itself and the same
        // pair the other way round.
        Assert.Empty(
            from one in fields
            from other in fields.TakeWhile(other => other != one)
            where PhysicsWorld.Overlaps(Cover(one), Cover(other))
            select $"{one.sceneObject.name} and {other.sceneObject.name}");
    }

    [Fact]
    public void No_gift_lies_on_a_street() =>
        Assert.Empty(
            from gift in SceneManager.FindAll<GameplayReward>(includeInactive: true)
            where Engine.Drawing.Ground.Current!.IsPaved(gift.transform.Position)
            select gift.sceneObject.name);

    /// <summary>
    /// A field's origin is at its corner, so the middle is half the size away: for 4 by 6 m, at (2,
    /// 0, 3).
    /// </summary>
    Collider Cover(SandPlane sand) =>
        Cover(sand.transform, new Vector3(sand.sizeX, 0, sand.sizeZ) / 2, new Vector2(sand.sizeX, sand.sizeZ));

    /// <summary>
    /// The save key is preferred as a name, and the object's own name is used where there is no key
    /// group.
    /// </summary>
    static string Name(Transform thing) => thing.Get<SaveKeysGroup>()?.groupKey ?? thing.sceneObject.name;

    /// <summary>Returns the ground that a thing covers now, or will cover once it is built.</summary>
    IEnumerable<Collider> Ground(Transform thing) =>
    [
        .. thing.GetAllInChildren<Footprint>(includeInactive: true)
            .Select(plot => Cover(plot.transform, new(0, 0, plot.distance), plot.size)),
        .. thing.GetAllInChildren<NavigationObstacle>(includeInactive: true)
            .Where(static body => body is { areaAt: null, area: null or GroundKinds.Water })
            .Select(body => Cover(body.transform, body.center, new(body.size.X, body.size.Z))),
        .. thing.GetAllInChildren<VillagerState>(includeInactive: true)
            .Select(person => Cover(person.transform, default, Vector2.One)),
        .. thing.GetAllInChildren<ResourcesFactory>(includeInactive: true)
            .Select(static machine => machine.Get<BoxCollider>()).OfType<Collider>(),
    ];

    /// <summary>
    /// Each rectangle is 0.4 m smaller in both directions, so two things 2 m wide count as
    /// overlapping only if their middles are less than 1.6 m apart. Machines bring their own
    /// colliders in Ground and aren't made smaller.
    /// </summary>
    BoxCollider Cover(Transform from, Vector3 middle, Vector2 size)
    {
        var cover =
            new BoxCollider { size = new Vector3(size.X - AllowedOverlapMetres, 1, size.Y - AllowedOverlapMetres) };
        // All covers lie at height 0 and keep only the turn around the vertical axis, so things at
        // different heights are still compared by the ground they take.
        stage.Add(new SceneObject("Cover", from.Point(middle) with { Y = 0 }, from.EulerAngles.Y) { cover });
        return cover;
    }
}
