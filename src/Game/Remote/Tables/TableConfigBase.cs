using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Collections;

namespace Dunefall.Game.Remote.Tables;

public abstract class ConfigBase : ConfigurationAsset;

/// <summary>A table on which designers work. The game doesn't use it, but reads the shipped tables each time a scene
/// starts.</summary>
public abstract class TableConfigBase<T> : ConfigBase where T : ITable, new()
{
    public T table = new();

    /// <summary>Other versions of the table, by their names.</summary>
    public ListBackedDictionary<string, T> versionData = [];
    public VersionConfig? versionConfig;

    /// <summary>Name of the selected version. Empty if there is only one.</summary>
    public string Version => versionConfig?.selectedVersion ?? "";
    public T CurrentTableData => table;
}

/// <summary>The version of the tables on which designers are working.</summary>
public sealed class VersionConfig : ConfigurationAsset
{
    public string selectedVersion = "";
    public List<string> availableVersions = [];
}
