namespace Dunefall.Game.Core.Saving;

/// <summary>A component whose state survives the end of the game. It reads its record with
/// <see cref="SaveableExtension.LoadData"/> and is asked for a new one at every save.</summary>
public interface ISaveable
{
    /// <summary>Any record of plain fields, or null when there is nothing to store this time.</summary>
    object? Save();

    SaveableKeySource Source => SaveableKeySource.SceneSave;
}
