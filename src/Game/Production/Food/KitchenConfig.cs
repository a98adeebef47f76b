using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Production.Food;

/// <summary>Speed and prices of the kitchen at each of its levels.</summary>
public sealed class KitchenConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    const string Time = "Time Craft ";
    const string Price = "Money Per Craft ";
    const string Need = "Item Count ";

    public sealed class KitchenLevelRecipeInfo
    {
        /// <summary>Seconds that it takes to cook a meal.</summary>
        public float timeCraft = 1;

        /// <summary>Price of a meal, in coins.</summary>
        public int moneyPerCraft = 1;

        /// <summary>Number of ingredients for a meal.</summary>
        public int itemCount = 1;
    }

    public sealed class KitchenLevel
    {
        public Sprite? icon;
        public KitchenLevelRecipeInfo recipe = new();
    }

    public List<KitchenLevel> levels = [];

    /// <summary>Returns the values of a level. If there is no such level, returns those of the closest one.</summary>
    public KitchenLevelRecipeInfo At(int level) => levels[Math.Clamp(level, 0, levels.Count - 1)].recipe;

    public TableData.Row Export()
    {
        var row = new TableData.Row(name);
        for (int i = 0; i < levels.Count; i++)
        {
            row.AddColumn(Time + (i + 1), levels[i].recipe.timeCraft);
            row.AddColumn(Price + (i + 1), levels[i].recipe.moneyPerCraft);
            row.AddColumn(Need + (i + 1), levels[i].recipe.itemCount);
        }
        return row;
    }

    public void Import(TableData.Row row)
    {
        for (int i = 0; i < levels.Count; i++)
        {
            var recipe = levels[i].recipe;
            recipe.timeCraft = row.TryGetValue(Time + (i + 1), recipe.timeCraft, 0.1f, float.MaxValue);
            recipe.moneyPerCraft = row.TryGetValue(Price + (i + 1), recipe.moneyPerCraft, 0, int.MaxValue);
            recipe.itemCount = row.TryGetValue(Need + (i + 1), recipe.itemCount, 1, int.MaxValue);
        }
    }
}
