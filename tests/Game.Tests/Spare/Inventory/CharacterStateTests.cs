/*
 * Checks that an object is switched on or off by the tags its owner carries. Two helper objects
 * stand for the states of the hero, and each puts its tag on the hero when it is activated. The
 * switch then has to update its target.
 */
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Spare.Inventory.Attributes;
using Xunit;
using static Dunefall.Game.Inventory.Attributes.GameplayTag;

namespace Dunefall.Game.Tests.Spare.Inventory;

/// <summary>Tests abilities and objects that depend on the state of a character.</summary>
public sealed class CharacterStateTests : OnStage
{
    readonly GameplayAttributes attributes = new();

    [Theory]
    [InlineData(false, false, false, false)]
    [InlineData(false, true, false, true)]
    [InlineData(false, true, true, false)]
    [InlineData(true, false, false, true)]
    [InlineData(true, true, false, false)]
    public void Objects_are_shown_or_hidden_depending_on_the_tags_of_their_owner(bool inverse, bool isBusy,
        bool isDead, bool isSeen)
    {
        var target = new SceneObject("Sign");
        var busy = Having(CharacterInAction);
        var dead = Having(Died);
        stage.Add(new SceneObject("Hero")
        {
            attributes,
            target,
            busy,
            dead,
            new SceneObject("Switch")
            {
                new SetActiveOnTag
                {
                    tags = [CharacterInAction], exludeTags = [Died], inverse = inverse, targets = [target]
                }
            },
        });
        stage.Frames();
        // The tags change after the switch is running, and no frame passes before the check, so it
        // has to react at once.
        busy.SetActive(isBusy);
        dead.SetActive(isDead);
        Assert.Equal(isSeen, target.IsActive);
    }

    /// <summary>
    /// Starts inactive, so the tag is absent until a test activates the object.
    /// </summary>
    static SceneObject Having(GameplayTag tag) => new($"{tag}", active: false) { new AddTagOnEnable { tags = [tag] } };
}
