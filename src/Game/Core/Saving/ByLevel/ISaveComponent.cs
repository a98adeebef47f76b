using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Saving.ByLevel;

/// Something that puts its state into a text by itself.
public interface ISaveComponent
{
    Component GetComponent();

    /// Lower ones are written first.
    int GetSaveOrder();

    /// Whether it takes what was stored.
    bool IsSaveable();
    string Save();
    void Load(string data);
}
