namespace Dunefall.Engine.Animation;

/// <summary>A state of an animated figure, such as walking. Without a motion, an upper layer leaves
/// the body to the layers below it.</summary>
public sealed class AnimatorState(string name, Motion? motion = null)
{
    public readonly string name = name;
    public readonly Motion? motion = motion;
    public string tag = "";
    public float speed = 1;
    public AnimatorTransition[] transitions = [];
    /// <summary>Code that runs while the state plays. Each animator makes its own copies.</summary>
    public StateBehaviour[] behaviours = [];
}
