using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Saving;

/// Holds a whole save: the one being played, or one prepared.
public sealed class GlobalSaveConfig : ConfigurationAsset
{
    public GlobalSave? Save;
}
