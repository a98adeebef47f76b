using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.DevTools;

/// <summary>A line with the name of a prepared save.</summary>
public sealed class UISavePresetSlot : Component
{
    public required Label saveName;

    public GlobalSaveConfig Config = null!;

    /// <summary>Made by the player and kept on the device.</summary>
    public bool Runtime { get; private set; }

    public void Init(bool runtime)
    {
        Runtime = runtime;
        saveName.text = Config.name;
    }
}
