namespace Dunefall.Game.Core.Saving;

/// <summary>A component whose state is saved. It reads its record with <see cref="SaveableExtension.LoadData"/> and is
/// asked for a new one at every save.</summary>
public interface ISaveable
{
    /// <summary>Returns a record that consists of plain fields, or null if there is nothing to save this
    /// time.</summary>
    object? Save();

    SaveableKeySource Source => SaveableKeySource.SceneSave;
}
