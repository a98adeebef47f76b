using System;
using System.Linq;
using Dunefall.Content.Galleries;
using Dunefall.Content.People;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Scenes;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests;

public sealed class PeopleTests : OnStage
{
    /// <summary>Thirteen of them stand in one picture.</summary>
    const int MostTriangles = 3500;

    [Fact]
    public void Everybody_stands_walks_and_cheers_in_his_own_way()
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
        // Only those whose own clip isn't drawn yet may stand alike.
        string[] own = [.. Manner.All.Select(static one => one.Stand).Where(static clip => clip != "idle_villager")];
        Assert.Equal(own.Distinct(), own);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_galleries_show_what_there_is()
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
