using Dunefall.Engine.Models;

namespace Dunefall.Engine.Animation;

/// What a kind of figure can do: layers of states and the parameters that lead from one to the other. Any number of
/// animators may use one. <c>clips</c> names the model file that holds the clips, none for things without bones.
public sealed class AnimatorController(string clips = "")
{
    bool isReady;

    public AnimatorParameter[] parameters = [];
    /// The first moves the whole figure, the next ones cover parts of it.
    public AnimatorLayer[] layers = [];

    internal Skeleton Skeleton { get; private set; } = Skeleton.None;

    /// Finds the clips that the states name.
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
