using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Saving.ByLevel;

/// <summary>Something that puts its state into a text by itself.</summary>
public interface ISaveComponent
{
    Component GetComponent();

    /// <summary>Lower ones are written first.</summary>
    int GetSaveOrder();

    /// <summary>Whether it takes what was stored.</summary>
    bool IsSaveable();
    string Save();
    void Load(string data);
}
