using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Saving;

/// <summary>Holds a whole save: the one that is being played, or a prepared one.</summary>
public sealed class GlobalSaveConfig : ConfigurationAsset
{
    public GlobalSave? Save;
}
