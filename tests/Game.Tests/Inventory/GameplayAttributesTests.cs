using System;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Game.Tests.Inventory;

public sealed class GameplayAttributesTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_tag_is_held_until_all_who_added_it_have_removed_it()
    {
        var attributes = stage.Add(new GameplayAttributes { passiveTags = [GameplayTag.Default] });
        int changes = 0, frames = 0;
        attributes.onTagsChanged += () => changes++;
        attributes.onTagsChangedDeffered += () => frames++;
        Assert.True(attributes.HasTags([GameplayTag.Default]));
        stage.Frames();
        frames = 0;

        attributes.AddTag(GameplayTag.Died);
        attributes.AddTag(GameplayTag.Died);
        attributes.RemoveTag(GameplayTag.Died);
        Assert.True(attributes.HasTag(GameplayTag.Died));
        Assert.False(attributes.IsExcludedTags([GameplayTag.Monowheel, GameplayTag.Died]));
        attributes.RemoveTag(GameplayTag.Died);
        Assert.False(attributes.HasTag(GameplayTag.Died));
        stage.Frames(3);
        Assert.Equal((2, 1), (changes, frames));
    }

    [Fact]
    public void Removing_a_tag_that_is_not_held_swallows_the_next_addition()
    {
        var attributes = stage.Add(new GameplayAttributes());
        attributes.onTagsChanged += () => Assert.Fail("nothing appeared");
        attributes.RemoveTag(GameplayTag.Monowheel);
        attributes.AddTag(GameplayTag.Monowheel);
        Assert.False(attributes.HasTag(GameplayTag.Monowheel));
    }
}
