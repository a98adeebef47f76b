using Dunefall.Engine.Animation;

namespace Dunefall.Game.Spare.Core.Figures;

/// <summary>Keeps the parameters of an animator, to restore them later or to copy them to another animator. Triggers
/// aren't kept.</summary>
public readonly struct AnimatorSavedParameters
{
    readonly Dictionary<string, float> floatParameters = [];
    readonly Dictionary<string, bool> boolParameters = [];
    readonly Dictionary<string, int> intParameters = [];

    public AnimatorSavedParameters(Animator animator)
    {
        foreach (var (name, type, _) in animator.Parameters)
            if (type == ParameterType.Float)
                floatParameters[name] = animator.GetFloat(name);
            else if (type == ParameterType.Bool)
                boolParameters[name] = animator.GetBool(name);
            else if (type == ParameterType.Int)
                intParameters[name] = animator.GetInt(name);
    }

    /// <summary>Sets all saved parameters. The others keep their values.</summary>
    public void Apply(Animator animator)
    {
        foreach (var (name, type, _) in animator.Parameters)
            if (type == ParameterType.Float && floatParameters.TryGetValue(name, out float number))
                animator.SetFloat(name, number);
            else if (type == ParameterType.Bool && boolParameters.TryGetValue(name, out bool isOn))
                animator.SetBool(name, isOn);
            else if (type == ParameterType.Int && intParameters.TryGetValue(name, out int count))
                animator.SetInt(name, count);
    }
}
