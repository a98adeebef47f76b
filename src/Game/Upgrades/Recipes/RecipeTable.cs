using System.Collections.Generic;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Upgrades.Recipes;

/// <summary>What things cost, level by level: <c>"0|Wood": 5</c> is a part of the price, <c>"timer"</c> the wait in
/// seconds, <c>"condition_0|CheckVillagersCount": "|5"</c> what must be reached before.</summary>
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

        /// <summary>The columns that held nonsense, up to their bar. There the recipe keeps its own value.</summary>
        public HashSet<(int level, string column)> refused = [];

        public string RowKey => name;
    }

    public sealed class Importer : RuntimePlovexTableImporter<Table, TableRow>;
    public sealed class TableRecipeSourceExporter : TableDataSourceExporter<Table, TableRow>;
}
