using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// What the states of a machine know of it, whatever its keys are.
public interface IFsm
{
    void SetState(object key);

    /// Where actions and conditions find the parts of the character that the machine moves.
    IDiNode Node { get; }
}
