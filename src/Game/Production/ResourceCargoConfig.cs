using System.Globalization;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Production;

/// <summary>Size of a pile at each level of its owner. Each pile has its own copy, which also counts the level. The
/// owner saves the level, and raises it again after the game has been loaded.</summary>
public sealed class ResourceCargoConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    const string Quantity = "quantity";
    const string Amount = "amount";

    /// <summary>Number of items for which there is room at each level.</summary>
    public List<int> levels = [];

    /// <summary>Number of items for which one object on the pile stands, at each level. If the hero can bring items to
    /// the pile, this has to be 1, because he pays only one item for each object.</summary>
    public List<int> levelsAmount = [];

    /// <summary>The current level, beginning with 0.</summary>
    public int Level { get; private set; }

    public bool IsMax => Level >= levels.Count;
    public List<int> LevelsList => levels;
    public int LevelValue => levels[Math.Clamp(Level, 0, levels.Count - 1)];

    /// <summary>Creates settings in which each object on the pile stands for one item.</summary>
    public static ResourceCargoConfig Of(string name, params ReadOnlySpan<int> levels)
    {
        var config = new ResourceCargoConfig { name = name, levels = [.. levels] };
        foreach (int _ in levels)
            config.levelsAmount.Add(1);
        return config;
    }

    public void Apply(ResourcesCargo? resourceCargo)
    {
        if (resourceCargo is null)
        {
            Log.Error("There is no pile whose size could change", this);
            return;
        }
        if (Level >= levels.Count || Level >= levelsAmount.Count)
            return;
        int amount = Math.Max(levelsAmount[Level], 1);
        resourceCargo.SetResourceAmount(amount);
        resourceCargo.ResizeAxisCapacity(levels[Level] / amount, Axis.Y);
    }

    public void LevelUp(ResourcesCargo resourceCargo)
    {
        Level++;
        Apply(resourceCargo);
    }

    /// <summary>Returns the pile's room at the current level, as price boards show it.</summary>
    public int GetCurrentLevelValue() => ValueAt(Level);

    /// <summary>Returns the pile's room at the next level, as price boards show it.</summary>
    public int GetNextCargoValue() => ValueAt(Level + 1);

    public TableData.Row Export()
    {
        var row = new TableData.Row(name);
        for (int i = 0; i < Math.Min(levels.Count, levelsAmount.Count); i++)
        {
            row.AddColumn($"Level {i} {Quantity}", levels[i]);
            row.AddColumn($"Level {i} {Amount}", levelsAmount[i]);
        }
        return row;
    }

    /// <summary>Reads the levels in the order of their columns. A missing amount counts as 1. If one value can't be
    /// read, nothing is changed.</summary>
    public void Import(TableData.Row row)
    {
        if (row.RowKey != name)
            return;
        List<int> quantities = [];
        List<int> amounts = [];
        foreach (var (column, value) in row.Columns)
            if (value is not ("" or "0"))
            {
                if (column.Contains(Quantity, StringComparison.Ordinal))
                    quantities.Add(int.Parse(value, CultureInfo.InvariantCulture));
                if (column.Contains(Amount, StringComparison.Ordinal))
                    amounts.Add(int.Parse(value, CultureInfo.InvariantCulture));
            }
        if (quantities.Count == 0)
        {
            TableLog.Refuse(row.RowKey, Quantity, "there would be no room at all");
            return;
        }
        while (amounts.Count < quantities.Count)
            amounts.Add(1);
        levels = quantities;
        levelsAmount = amounts;
    }

    int ValueAt(int level)
    {
        int last = Math.Min(levels.Count, levelsAmount.Count) - 1;
        if (last < 0)
        {
            Log.Warning("Cargo levels is zero. The pile has room for nothing.", this);
            return 0;
        }
        int i = Math.Min(level, last);
        return levels[i] * Math.Max(levelsAmount[i], 1);
    }
}
