using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Collections;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class DeepCopyTests
{
    abstract class Base
    {
        readonly List<int> hidden = [1];
        public List<int> Hidden => hidden;
    }

    sealed class Node : Base
    {
        public string name = "";
        public Node? next;
        public List<int> one = [];
        public List<int> same = [];
        public Dictionary<Node, int> places = [];
        public HashSet<Node> friends = [];
        public SceneObject? thing;
        public Action? call;
        public Node[] many = [];
        [NonSerialized] public int[] scratch = [];
    }

    [Fact]
    public void A_deep_copy_shares_only_objects_of_the_engine_with_its_original()
    {
        var node = new Node { name = "a", thing = new SceneObject(), call = () => { }, scratch = [1] };
        node.next = node;
        node.same = node.one = [1, 2];
        node.places[node] = 7;
        node.friends.Add(node);
        node.many = [node, new Node()];

        var copy = node.DeepCopy(onlySerializable: true);
        Assert.NotSame(node, copy);
        Assert.Same(copy, copy.next);
        Assert.Equal([1, 2], copy.one);
        Assert.NotSame(node.one, copy.one);
        Assert.Same(copy.one, copy.same);
        Assert.NotSame(node.Hidden, copy.Hidden);
        Assert.Equal(7, copy.places[copy]);
        Assert.Contains(copy, copy.friends);
        Assert.Same(copy, copy.many[0]);
        Assert.NotSame(node.many[1], copy.many[1]);
        Assert.Same(node.thing, copy.thing);
        Assert.Same(node.scratch, copy.scratch);
        Assert.Null(copy.call);
        Assert.NotSame(node.scratch, node.DeepCopy(onlySerializable: false).scratch);
    }

    [Fact]
    public void Visiting_an_array_changes_its_first_index_fastest()
    {
        var walked = new List<(int, int)>();
        new int[2, 3].ForEach((_, at) => walked.Add((at[0], at[1])));
        Assert.Equal([(0, 0), (1, 0), (0, 1), (1, 1), (0, 2), (1, 2)], walked);
        new int[2, 0].ForEach((_, _) => Assert.Fail("an empty array has no elements to visit"));
    }
}
