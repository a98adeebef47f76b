using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>The part of a state machine that its states know, whatever the type of its keys.</summary>
public interface IFsm
{
    void SetState(object key);

    /// <summary>Registry in which actions and conditions find the parts of the character.</summary>
    IDiNode Node { get; }
}
