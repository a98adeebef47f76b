using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Production.Water;

/// <summary>Price of a drink at each level of the basin.</summary>
public sealed class WaterCollectorConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    const string Price = "Price Water ";

    public sealed class WaterCollectorLevel
    {
        public Sprite? icon;
        public int priceWater = 9;
    }

    public List<WaterCollectorLevel> levels = [];

    /// <summary>Returns the price at a level. If there is no such level, returns the price at the closest
    /// one.</summary>
    public int PriceAt(int level) => levels[Math.Clamp(level, 0, levels.Count - 1)].priceWater;

    public TableData.Row Export()
    {
        var row = new TableData.Row(name);
        for (int i = 0; i < levels.Count; i++)
            row.AddColumn(Price + (i + 1), levels[i].priceWater);
        return row;
    }

    public void Import(TableData.Row row)
    {
        for (int i = 0; i < levels.Count; i++)
            levels[i].priceWater = row.TryGetValue(Price + (i + 1), levels[i].priceWater);
    }
}
