using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Saving;

/// <summary>Holds a whole save: the one being played, or one prepared.</summary>
public sealed class GlobalSaveConfig : ConfigurationAsset
{
    public GlobalSave? Save;
}
