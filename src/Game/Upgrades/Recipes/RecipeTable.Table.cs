using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Game.Upgrades.Recipes;

public sealed partial class RecipeTable
{
    public sealed class Table : LeveledTable<TableRow>
    {
        public override void ImportJSON(string text)
        {
            try
            {
                base.ImportJSON(text);
            }
            catch (JsonException error)
            {
                Log.Error($"{TableLog.File}: The table can't be read: {text}");
                Log.Exception(error);
            }
        }

        protected override TableRow Read(string name, List<TableData.ColumnKeyValue>[] levels)
        {
            var row = new TableRow { name = name, slots = new RecipeSlot[levels.Length] };
            for (int i = 0; i < levels.Length; i++)
            {
                var level = new RecipeSlot.Info();
                row.slots[i] = new RecipeSlot(level);
                levels[i].Sort(static (a, b) => string.CompareOrdinal(a.columnKey, b.columnKey));
                foreach (var cell in levels[i])
                    try
                    {
                        Read(cell, level);
                    }
                    catch (Exception problem) when (problem is FormatException or OverflowException)
                    {
                        TableLog.Refuse(name, cell.columnKey, problem.Message);
                        row.refused.Add((i, cell.columnKey.Split('|')[0]));
                    }
            }
            return row;
        }

        protected override IEnumerable<JsonObject> Write(TableRow row)
        {
            foreach (var slot in row.slots)
            {
                var level = slot.info;
                var columns = new JsonObject();
                foreach (var (item, count) in level.recipe)
                    Add($"{columns.Count}|{item.name}", count);
                Add(Timer, level.CalculateTimer());
                if (level is { addCraftItem: true, craftItem: { } product })
                    Add(CraftCount, product.count);
                Add(ShowGetResources, level.showGetResources);
                Add(ShowIAPSkipTimers, level.showIAPSkipTimers);
                Add(ShowSkipTimers, level.showSkipTimers);
                int number = 0;
                foreach (var condition in level.conditions)
                    if (ConditionJson.Of(condition) is { } known)
                        Add($"{Condition}{number++}|{known.conditionType}", $"{known.type}|{known.value}");
                yield return columns;

                void Add(string column, IConvertible value) =>
                    columns[column] = value.ToString(CultureInfo.InvariantCulture);
            }
        }

        static void Read(TableData.ColumnKeyValue cell, RecipeSlot.Info level)
        {
            var (column, text) = cell;
            string[] parts = column.Split('|');
            if (parts.Length > 2)
                throw new FormatException("Can't be read: " + column);
            if (column == Timer)
                level.SetTimer(TableValue.Read<float>(text));
            else if (column == CraftCount)
                (level.addCraftItem, level.craftItem) = (true, new RecipeSlot.Recipe(null!, Amount(text)));
            else if (column == ShowGetResources)
                level.showGetResources = TableValue.Read<bool>(text);
            else if (column == ShowIAPSkipTimers)
                level.showIAPSkipTimers = TableValue.Read<bool>(text);
            else if (column == ShowSkipTimers)
                level.showSkipTimers = TableValue.Read<bool>(text);
            else if (!column.StartsWith(Condition, StringComparison.Ordinal))
                level.recipe.Add(new RecipeSlot.Recipe(Item(parts[^1]), Amount(text)));
            else if (ConditionJson.Create(parts[^1], text) is { } condition)
                level.conditions.Add(condition);
        }

        static InventoryElement Item(string name) =>
            RootDatabase.Get<InventoryRoot>()?.GetItem(name) ?? throw new FormatException("There is no item " + name);

        static int Amount(string text) =>
            TableValue.Read<int>(text) is >= 0 and var amount
                ? amount
                : throw new FormatException($"{text} is less than nothing");
    }
}
