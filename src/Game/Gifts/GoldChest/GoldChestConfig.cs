using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Gifts.GoldChest;

/// <summary>Settings of the gold chest: how many coins it contains, and how often one appears.</summary>
public sealed class GoldChestConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    public readonly record struct LevelData(int Count);

    const string Coins = "Coins Count";

    public bool Enabled = true;

    /// <summary>The first entry counts while the hero has no pickaxe. Each further one belongs to a level of his
    /// pickaxe.</summary>
    public required LevelData[] LevelsData;

    /// <summary>Seconds after a film until the next one is offered.</summary>
    public float Cooldown;

    /// <summary>Seconds until the next chest can appear.</summary>
    public float SpawnCooldown;

    /// <summary>Metres between the hero and the chest from which the film is offered.</summary>
    public float ShowPopupRadius;

    /// <summary>Metres between the hero and the chest from which the chest is visible.</summary>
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
