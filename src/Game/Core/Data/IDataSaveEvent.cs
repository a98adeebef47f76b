namespace Dunefall.Game.Core.Data;

/// <summary>Data that has to do something when it is saved and loaded, such as catching up on the hours while the game
/// was closed.</summary>
public interface IDataSaveEvent
{
    void OnSave();

    /// <summary>Called after loading, with the data that was set up on the object itself, or null if there was
    /// none.</summary>
    void OnLoad(IData? configured);
}
