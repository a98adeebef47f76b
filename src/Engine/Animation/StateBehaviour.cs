namespace Dunefall.Engine.Animation;

/// <summary>Code that runs while an animation state plays. A state ends once the
/// next one has faded in completely.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator, StateInfo state) { }
    public virtual void OnUpdate(Animator animator, StateInfo state) { }
    public virtual void OnExit(Animator animator, StateInfo state) { }

    internal StateBehaviour Copy() => (StateBehaviour)MemberwiseClone();
}
