using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.StateMachines;
using Dunefall.Game.Spare.Inventory.Attributes;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Player;

public sealed class StridingTests : OnStage
{
    [Fact]
    public void A_state_machine_changes_its_state_when_a_character_has_all_the_tags_that_it_asks_for()
    {
        var attributes = new GameplayAttributes();
        var node = new DiNode();
        node.references.Add(attributes);
        stage.Add(new SceneObject("Hero") { node, attributes });
        var machine = new Fsm<string>(node);
        machine.AddState("rest")
            .Transition("work", new HasTags(GameplayTag.CharacterInAction, GameplayTag.CharacterIsMoving));
        machine.AddState("work").Transition("rest", (new HasTags(GameplayTag.CharacterInAction), false));
        machine.Entry("rest");
        attributes.AddTag(GameplayTag.CharacterInAction);
        machine.Update();
        Assert.Equal("rest", machine.CurrentStateKey);
        attributes.AddTag(GameplayTag.CharacterIsMoving);
        machine.Update();
        Assert.Equal("work", machine.CurrentStateKey);
        attributes.RemoveTag(GameplayTag.CharacterInAction);
        machine.Update();
        Assert.Equal("rest", machine.CurrentStateKey);
    }
}
