using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.DevTools;

/// A line with the name of a prepared save.
public sealed class UISavePresetSlot : Component
{
    public required Label saveName;

    public GlobalSaveConfig Config = null!;

    /// Made by the player and kept on the device.
    public bool Runtime { get; private set; }

    public void Init(bool runtime)
    {
        Runtime = runtime;
        saveName.text = Config.name;
    }
}
