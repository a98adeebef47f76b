using System.Linq;
using Dunefall.Content.Galleries;
using Dunefall.Content.People;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Xunit;

namespace Dunefall.Villagers.Tests;

public sealed class PeopleTests : OnStage
{
    /// <summary>Most triangles that a villager's model may have, because thirteen villagers can be on the screen at
    /// once.</summary>
    const int MostTriangles = 3500;

    [Fact]
    public void Every_villager_has_a_light_model_and_animations_for_standing_walking_and_cheering()
    {
        var clips = Model.Find("people_clips").Clips;
        Assert.All([.. Manner.All, .. Manner.Travellers], one =>
        {
            Assert.InRange(Model.Find(one.Model).Mesh.triangles.Length / 3, 1000, MostTriangles);
            Assert.True(clips[one.Stand].IsLooping);
            Assert.True(clips[one.walk] is { IsLooping: true, Metres: > 0 });
            Assert.Contains(one.cheer, clips);
            Assert.True(Model.Find("people_clips").Skeleton.Find(one.holder) >= 0);
        });
        // Villagers without a standing animation of their own share "idle_villager". All others must differ.
        string[] own = [.. Manner.All.Select(static one => one.Stand).Where(static clip => clip != "idle_villager")];
        Assert.Equal(own.Distinct(), own);
        Assert.Empty(stage.Problems);
    }

    /// <summary>People in a line stand 1.05 m apart. A head is a ball of 42 cm, 1.5 m above the ground.</summary>
    [Fact]
    public void Nobody_who_waits_in_line_holds_a_thing_against_the_head_before_or_behind_him()
    {
        foreach (var one in Manner.All.Where(static one => one.holds is not null))
        {
            var hand = new SceneObject("Hand") { new BoneFollower { bone = one.holder } };
            var figure = new SceneObject(one.Name) { new Animator { controller = VillagerAnimations.For(one) }, hand };
            figure.transform.LocalScale = one.size;
            stage.Add(figure);
            var corners = Model.Find(one.holds!).Mesh.positions;
            for (int i = 0; i < 60; i++)
            {
                stage.Run(0.1);
                foreach (float ahead in (float[])[1.05f, -1.05f])
                {
                    var head = new Vector3(0, 1.5f, ahead);
                    float gap = corners.Min(corner => Vector3.Distance(hand.transform.Point(corner), head)) - 0.42f;
                    Assert.True(gap > 0, $"{one.Name} holds the {one.holds} {-gap:0.00} m into a head");
                }
            }
        }
    }

    [Fact]
    public void Every_villager_and_every_clip_in_the_galleries_loads_without_an_error()
    {
        SceneObject[] all = [.. CastGallery.Compose(), .. ClipGallery.Compose()];
        foreach (var one in all)
            stage.Add(one);
        foreach (var thing in all.SelectMany(static one => one.GetAllInChildren<MeshView>()))
            Model.Find(thing.model);
        stage.Run(3);
        Assert.Empty(stage.Problems);
    }
}
