using Dunefall.Game.Quests.Actions;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Starts the action holders on and below its object one after another, so that each has acted before the next
/// one begins.</summary>
public sealed class SerialEnable : Component
{
    public List<GameActionOnValidation> actions { get; private set; } = [];

    protected override void OnCreate()
    {
        actions = GetAllInChildren<GameActionOnValidation>();
        foreach (var holder in actions)
            holder.sceneObject.SetActive(false);
        foreach (var holder in actions)
            holder.sceneObject.SetActive(true);
    }
}
