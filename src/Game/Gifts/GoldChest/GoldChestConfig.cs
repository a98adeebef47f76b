using System.Collections.Generic;
using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Gifts.GoldChest;

/// <summary>How many coins are in a gold chest, and how often one comes.</summary>
public sealed class GoldChestConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    public readonly record struct LevelData(int Count);

    const string Coins = "Coins Count";

    public bool Enabled = true;

    /// <summary>Without a pickaxe, and then with each of its levels.</summary>
    public required LevelData[] LevelsData;

    /// <summary>Seconds until the next film, and until the next chest.</summary>
    public float Cooldown;
    public float SpawnCooldown;

    /// <summary>From so near it is offered, and appears.</summary>
    public float ShowPopupRadius;
    public float ShowChestRadius;

    public void Import(TableData.Row row)
    {
        var levels = new List<LevelData>();
        foreach (var column in row.Columns)
            if (column.columnKey.Contains(Coins))
                levels.Add(new LevelData(row.TryGetValue(column.columnKey, 0, 0, int.MaxValue)));
        if (levels.Count > 0)
            LevelsData = [.. levels];
        Enabled = row.TryGetValue("Enabled", Enabled);
        Cooldown = row.TryGetValue("Cooldown", Cooldown);
        SpawnCooldown = row.TryGetValue("Spawn Cooldown", SpawnCooldown);
        ShowPopupRadius = row.TryGetValue("Show Popup Radius", ShowPopupRadius);
        ShowChestRadius = row.TryGetValue("Show Chest Radius", ShowChestRadius);
    }

    public TableData.Row Export()
    {
        var row =
            new TableData.Row(name, ("Enabled", Enabled), ("Cooldown", Cooldown), ("Spawn Cooldown", SpawnCooldown),
            ("Show Popup Radius", ShowPopupRadius), ("Show Chest Radius", ShowChestRadius));
        for (int i = 0; i < LevelsData.Length; i++)
            row.AddColumn($"{Coins} {i}", LevelsData[i].Count);
        return row;
    }
}
