namespace Dunefall.Game.Core.Saving.ByLevel;

/// <summary>A component that writes its state into a text by itself. Not used by the village yet.</summary>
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
