using Dunefall.Engine.Animation;

namespace Dunefall.Game.Motion.Playing;

/// <summary>Sets a parameter of the animator above its object to true while the object is active.</summary>
public sealed class AnimatorSwitch : Component
{
    Animator? animator;

    public required string key;

    protected override void OnCreate() => animator = GetInParents<Animator>(includeInactive: true);
    protected override void OnEnable() => animator?.SetBool(key, true);
    protected override void OnDisable() => animator?.SetBool(key, false);
}
