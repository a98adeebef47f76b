using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.DevTools;

/// <summary>A line with the name of a prepared save.</summary>
public sealed class UISavePresetSlot : Component
{
    public required Label saveName;

    public GlobalSaveConfig Config = null!;

    /// <summary>True if the save was made on this device. False if it comes with the game.</summary>
    public bool Runtime { get; private set; }

    public void Init(bool runtime)
    {
        Runtime = runtime;
        saveName.text = Config.name;
    }
}
