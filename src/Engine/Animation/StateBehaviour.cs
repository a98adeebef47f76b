namespace Dunefall.Engine.Animation;

/// Does something while a state plays. The state ends when the one after it has faded in.
public abstract class StateBehaviour
{
    protected internal virtual void OnEnter(Animator animator, StateInfo state) { }
    protected internal virtual void OnUpdate(Animator animator, StateInfo state) { }
    protected internal virtual void OnExit(Animator animator, StateInfo state) { }

    internal StateBehaviour Copy() => (StateBehaviour)MemberwiseClone();
}
