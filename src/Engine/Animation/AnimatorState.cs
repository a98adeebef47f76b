namespace Dunefall.Engine.Animation;

/// <summary>One thing a figure does. Without a motion it does nothing: an upper layer then leaves the body to the ones
/// below.</summary>
public sealed class AnimatorState(string name, Motion? motion = null)
{
    public readonly string name = name;
    public readonly Motion? motion = motion;
    public string tag = "";
    public float speed = 1;
    public AnimatorTransition[] transitions = [];
    /// <summary>Each animator works with its own copies.</summary>
    public StateBehaviour[] behaviours = [];
}
