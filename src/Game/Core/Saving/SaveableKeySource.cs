namespace Dunefall.Game.Core.Saving;

/// <summary>Where the record of a component is stored.</summary>
public enum SaveableKeySource
{
    /// <summary>Stored with the scene, which also provides the key.</summary>
    SceneSave = 0,
    /// <summary>Stored with the player, so that all scenes share the record. The component sets its key
    /// itself.</summary>
    ExternalSave = 1,
}
