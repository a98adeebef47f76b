namespace Dunefall.Game.Core.Data;

/// For data that must do something when it is stored and read back, such as counting the hours away.
public interface IDataSaveEvent
{
    void OnSave();

    /// With what was set up on the object itself, or null.
    void OnLoad(IData? configured);
}
