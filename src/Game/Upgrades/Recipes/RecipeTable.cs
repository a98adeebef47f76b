using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Upgrades.Recipes;

/// <summary>Table for designers with the price of every level. For example, <c>"0|Wood": 5</c> is a part of the price,
/// <c>"timer"</c> the duration in seconds, and <c>"condition_0|CheckVillagersCount": "|5"</c> a condition.</summary>
public sealed partial class RecipeTable : TableConfigBase<RecipeTable.Table>
{
    internal const string Timer = "timer";
    internal const string CraftCount = "craft count";
    internal const string Condition = "condition_";
    internal const string ShowGetResources = "show get resources";
    internal const string ShowIAPSkipTimers = "show iap skip timers";
    internal const string ShowSkipTimers = "show skip timers";

    public sealed class TableRow : IRow
    {
        public required string name;
        public RecipeSlot[] slots = [];

        /// <summary>Columns that couldn't be read, named by their part before "|". The recipe keeps its own values
        /// there.</summary>
        public HashSet<(int level, string column)> refused = [];

        public string RowKey => name;
    }

    public sealed class Importer : RuntimePlovexTableImporter<Table, TableRow>;
    public sealed class TableRecipeSourceExporter : TableDataSourceExporter<Table, TableRow>;
}
