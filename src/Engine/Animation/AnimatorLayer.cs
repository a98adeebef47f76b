using Dunefall.Engine.Models;

namespace Dunefall.Engine.Animation;

/// <summary>States of which one plays at a time, the first one at the beginning. It moves the bone <c>from</c> and all
/// below it, or the whole figure.</summary>
public sealed class AnimatorLayer(string name, string from = "")
{
    public readonly string name = name;
    public float weight = 1;
    public AnimatorState[] states = [];
    /// <summary>These lead away from any state.</summary>
    public AnimatorTransition[] transitions = [];

    /// <summary>The first of its bones, −1 for the whole figure.</summary>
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
