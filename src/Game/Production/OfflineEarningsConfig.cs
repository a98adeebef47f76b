using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Production;

/// <summary>What goes on while the game is closed, and how fast.</summary>
public sealed class OfflineEarningsConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    /// <summary>Pieces that go in and come out each time; an output of 0 is the price that the building has just
    /// now.</summary>
    public int Input;
    public int Output = 1;

    /// <summary>Times a second.</summary>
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
