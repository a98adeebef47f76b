namespace Dunefall.Engine.Animation;

/// <summary>Does something while a state plays. The state ends when the one after it has faded in.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator, StateInfo state) { }
    public virtual void OnUpdate(Animator animator, StateInfo state) { }
    public virtual void OnExit(Animator animator, StateInfo state) { }

    internal StateBehaviour Copy() => (StateBehaviour)MemberwiseClone();
}
