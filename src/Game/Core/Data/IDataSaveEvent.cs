namespace Dunefall.Game.Core.Data;

/// <summary>For data that must do something when it is stored and read back, such as counting the hours away.</summary>
public interface IDataSaveEvent
{
    void OnSave();

    /// <summary>With what was set up on the object itself, or null.</summary>
    void OnLoad(IData? configured);
}
