using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Game.Upgrades.Recipes;

/// <summary>One level of a recipe.</summary>
public sealed class RecipeSlot(RecipeSlot.Info level)
{
    public sealed record Recipe(InventoryElement item, int count = 1);

    /// <summary>Price and duration of a level, the conditions before it, and the actions after it.</summary>
    public sealed class Info
    {
        public bool showSkipTimers = true;
        public bool showIAPSkipTimers = true;
        public bool showGetResources;

        /// <summary>Whether this level produces an item, as at a craft table.</summary>
        public bool addCraftItem;

        /// <summary>The item that this level produces, and how many of it.</summary>
        public Recipe? craftItem;

        public float hour;
        public float min;
        public float sec;
        public List<Recipe> recipe = [];
        public List<IUP_Condition> conditions = [];
        public List<RecipeAction> actions = [];

        /// <summary>Returns the duration in seconds.</summary>
        public float CalculateTimer() => MathF.Max(hour, 0) * 3600 + MathF.Max(min, 0) * 60 + sec;

        /// <summary>Sets the duration. Whole days are dropped.</summary>
        public void SetTimer(float seconds)
        {
            var span = TimeSpan.FromSeconds(seconds);
            (hour, min, sec) = (span.Hours, span.Minutes, span.Seconds);
        }
    }

    public readonly Info info = level;

    public float Timer => info.CalculateTimer();
}
