namespace Dunefall.Game.Spare.Core.Saving.ByLevel;

/// <summary>A component that writes its state into a text by itself.</summary>
public interface ISaveComponent
{
    Component GetComponent();

    /// <summary>Components with lower numbers are saved first.</summary>
    int GetSaveOrder();

    /// <summary>Returns true if the component accepts its saved state.</summary>
    bool IsSaveable();
    string Save();
    void Load(string data);
}
