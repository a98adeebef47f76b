namespace Dunefall.Game.Core.Saving;

/// <summary>Where a component's record lives.</summary>
public enum SaveableKeySource
{
    /// <summary>With its scene; the scene gives the key.</summary>
    SceneSave = 0,
    /// <summary>With the player, the same in all scenes; the component sets its key itself.</summary>
    ExternalSave = 1,
}
