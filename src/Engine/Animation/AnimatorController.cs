using Dunefall.Engine.Models;

namespace Dunefall.Engine.Animation;

/// <summary>What a kind of figure can do: layers of states, and the parameters that lead from one state to
/// another. Many animators can share one controller. <c>clips</c> names the model file with the clips; it is
/// empty for things without bones.</summary>
public sealed class AnimatorController(string clips = "")
{
    bool isReady;

    public AnimatorParameter[] parameters = [];
    /// <summary>The first layer moves the whole figure. Each later one covers a part of it.</summary>
    public AnimatorLayer[] layers = [];

    internal Skeleton Skeleton { get; private set; } = Skeleton.None;

    /// <summary>Finds the clips that the states name.</summary>
    internal void Prepare(Animator animator)
    {
        if (isReady)
            return;
        isReady = true;
        var model = clips == "" ? null : Model.Find(clips, animator);
        Skeleton = model?.Skeleton ?? Skeleton.None;
        foreach (var layer in layers)
        {
            layer.Prepare(Skeleton);
            foreach (var state in layer.states)
                state.motion?.Prepare(model, animator);
        }
    }

    internal int Find(string parameter)
    {
        for (int i = 0; i < parameters.Length; i++)
            if (parameters[i].Name == parameter)
                return i;
        return -1;
    }
}
