using Dunefall.Engine.Models;

namespace Dunefall.Engine.Animation;

/// <summary>A layer of an animation: states of which one plays at a time, beginning with the first. A layer moves the
/// bone <c>from</c> and all bones below it, or the whole figure if <c>from</c> is empty.</summary>
public sealed class AnimatorLayer(string name, string from = "")
{
    public readonly string name = name;
    public float weight = 1;
    public AnimatorState[] states = [];
    /// <summary>Transitions that can begin in any state of this layer.</summary>
    public AnimatorTransition[] transitions = [];

    /// <summary>Number of the bone <c>from</c> in the skeleton; −1 if the layer moves the whole figure.</summary>
    internal int Root { get; private set; } = -1;
    internal bool[] Covers { get; private set; } = [];

    internal AnimatorState? Find(string state)
    {
        foreach (var one in states)
            if (one.name == state)
                return one;
        return null;
    }

    internal void Prepare(Skeleton skeleton)
    {
        Root = from == "" ? -1 : skeleton.Find(from);
        Covers = new bool[skeleton.Count];
        for (int i = 0; i < Covers.Length; i++)
            Covers[i] = from == "" || i == Root || skeleton.Parents[i] >= 0 && Covers[skeleton.Parents[i]];
    }
}
