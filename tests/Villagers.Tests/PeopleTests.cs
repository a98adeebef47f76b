using System.Linq;
using Dunefall.Content.Galleries;
using Dunefall.Content.People;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Xunit;

namespace Dunefall.Content.Tests;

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
