using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Production;

/// <summary>Settings for what a building makes while the game is closed.</summary>
public sealed class OfflineEarningsConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    /// <summary>Number of pieces that the building uses up each time it makes something.</summary>
    public int Input;

    /// <summary>Number of pieces that the building makes each time. If this is 0, it is the building's current
    /// price.</summary>
    public int Output = 1;

    /// <summary>Number of times per second that the building makes something.</summary>
    public float CraftPerSecond;

    public TableData.Row Export() =>
        new(name, (nameof(Input), Input), (nameof(Output), Output), (nameof(CraftPerSecond), CraftPerSecond));

    public void Import(TableData.Row row)
    {
        Output = row.TryGetValue(nameof(Output), Output);
        Input = row.TryGetValue(nameof(Input), Input);
        CraftPerSecond = row.TryGetValue(nameof(CraftPerSecond), CraftPerSecond);
    }
}
