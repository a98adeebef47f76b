using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Physics;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Places;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests where villagers have their hands, and the things that they hold.</summary>
public sealed class HandsTests : InStory
{
    /// <summary>A layer of its own, so that only this test meets the surfaces of things.</summary>
    const int Surfaces = 20;

    const float HandRadiusMetres = 0.05f;

    /// <summary>Metres between the spot and the farthest thing that a villager could touch there.</summary>
    const float ReachMetres = 3;

    /// <summary>All villagers stand at each spot, because most spots are open to everybody.</summary>
    [Fact]
    public void Nobody_reaches_through_the_thing_at_which_he_works()
    {
        Begin("stay");
        var people = SceneManager.FindAll<VillagerMind>(includeInactive: true);
        foreach (var one in people)
        {
            one.State.LeaveDorm();
            one.Get<BehaviourTree>()!.Enabled = one.Agent.Enabled = false;
        }
        var spots = SceneManager.FindAll<SmartActionObject>()
            .Select(static one => (one.transform, Deeds: FindDeeds(one.actionBehaviour)))
            .Concat(SceneManager.FindAll<UpgradeBenchEquipment>()
                .Select(static one => (transform: one.npcStayPoint!, Deeds: (string[])["Hammer"])))
            .Where(static one => one.Deeds.Length > 0).ToArray();
        AddSurfaces(spots.Select(static one => one.transform.Position).ToArray());
        var faults = new HashSet<string>();
        foreach (var (spot, deeds) in spots)
            foreach (string deed in deeds)
            {
                foreach (var one in people)
                {
                    (one.transform.Position, one.transform.Rotation) = (spot.Position, spot.Rotation);
                    one.Animator.Play(deed);
                }
                for (int i = 0; i < 25; i++)
                {
                    stage.Run(0.1);
                    foreach (var one in people)
                        foreach (string hand in (string[])["hand_l", "hand_r"])
                            if (FindObstacle(one.Animator, hand) is { } thing)
                                faults.Add($"{one.sceneObject.name} reaches through {thing} ({deed})");
                }
            }
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData("Marching Drum", false), InlineData("Chat", false), InlineData("stone_bench", true)]
    public void Hugo_puts_his_wrench_away_wherever_he_needs_his_hands(string place, bool keepsWrench)
    {
        Begin("stay");
        var hugo = Find("Hugo").Get<VillagerMind>()!;
        hugo.State.LeaveDorm();
        hugo.Get<BehaviourTree>()!.Enabled = false;
        var wrench = hugo.GetAllInChildren<MeshView>(includeInactive: true)
            .First(static one => one.model == "wrench").sceneObject;
        stage.Run(0.5);
        Assert.True(wrench.IsActive);
        hugo.Spots.UnclaimCurrentObject();
        var spot = Find(place).GetInChildren<SmartActionObject>()!;
        Assert.True(hugo.Spots.ClaimSmartObject(spot) && hugo.Spots.StartAction(spot));
        stage.Run(0.5);
        Assert.Equal(keepsWrench, wrench.IsActive);
        hugo.Spots.UnclaimCurrentObject();
        stage.Run(0.5);
        Assert.True(wrench.IsActive);
    }

    /// <summary>Returns the first thing between a person's chest and his hand.</summary>
    static string? FindObstacle(Animator figure, string hand)
    {
        var chest = figure.BoneMatrix("spine").Translation + new Vector3(0, 0.25f, 0);
        var offset = figure.BoneMatrix(hand).Translation - chest;
        return PhysicsWorld.SphereCast(chest, HandRadiusMetres, Vector3.Normalize(offset), out var hit, offset.Length(),
            LayerMask.Of(Surfaces)) ? hit.Collider.sceneObject.name : null;
    }

    static string[] FindDeeds(SmartActionObjectBehaviour? what) => what switch
    {
        PlaySimpleAnimationBehaviour { animation: AnimationGenericPlay one } => [one.key],
        WorkAtPlaceCharacter one => [one.animationKey],
        BehavioursList several => [.. several.list.SelectMany(FindDeeds).Distinct()],
        _ => [],
    };

    /// <summary>Makes the visible surfaces around the spots solid, except for the pump's lever, which people
    /// grasp.</summary>
    void AddSurfaces(Vector3[] spots)
    {
        foreach (var view in SceneManager.FindAll<MeshView>())
        {
            if (view.model == "pump_lever" || view.GetInParents<Animator>(includeInactive: true) is not null
                || !Array.Exists(spots, one => Vector3.Distance(one, view.transform.Position) < ReachMetres))
                continue;
            var mesh = Model.Find(view.model).Mesh;
            var corners = Array.ConvertAll(mesh.positions, view.transform.Point);
            stage.Add(new SceneObject(view.model, layer: Surfaces)
            {
                new MeshCollider { mesh = new ColliderMesh(corners, mesh.triangles), isTwoSided = true }
            });
        }
    }
}
