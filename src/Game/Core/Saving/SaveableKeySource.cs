namespace Dunefall.Game.Core.Saving;

/// Where a component's record lives.
public enum SaveableKeySource
{
    /// With its scene; the scene gives the key.
    SceneSave = 0,
    /// With the player, the same in all scenes; the component sets its key itself.
    ExternalSave = 1,
}
