using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Data;

/// <summary>Data shared by all data containers that list it: a change made through one container is seen through the
/// others.</summary>
public sealed class DataConfiguration : ConfigurationAsset
{
    public List<IData> serializedData = [];

    public IReadOnlyList<IData> SerializedData => serializedData;
}
