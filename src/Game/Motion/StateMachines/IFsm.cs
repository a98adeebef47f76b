using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Motion.StateMachines;

/// <summary>What the states of a machine know of it, whatever its keys are.</summary>
public interface IFsm
{
    void SetState(object key);

    /// <summary>Where actions and conditions find the parts of the character that the machine moves.</summary>
    IDiNode Node { get; }
}
