using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Crafting;

/// <summary>Saves which recipes are unlocked and what is being made. The time in which the game is closed counts,
/// too.</summary>
public sealed class CraftTableSave : Component, ISaveable
{
    const string Key = "ui_craft_table";

    public sealed class SaveDataNew
    {
        public List<SaveDataSlot> dataSlots = [];
        public List<SaveDataRecipeSlot> dataRecipeSlots = [];
    }

    /// <summary>The saved state of one recipe.</summary>
    public sealed class SaveDataSlot
    {
        public string key = "";
        public bool isUnlock;
        public bool isOneCraft;
        public int countCraft;
        public bool showNewMarker;

        /// <summary>Not used any more, but still part of the saved form.</summary>
        public int timer = -1;
    }

    /// <summary>The saved state of one place in the queue.</summary>
    public sealed class SaveDataRecipeSlot
    {
        public bool isCraft;
        public bool isPause;
        public string recipe = "";
        public float remainingTime;
        public float allTime;
        public string timestamp = "";
        public string timestampTimerString = "";
        public bool isAnnounced;
    }

    /// <summary>The form in which the first versions of the game saved the craft table. In these versions, all products
    /// were made at the same time.</summary>
    public sealed class SaveData
    {
        public List<SaveDataPreset> presets = [];

        public SaveDataNew ToNew() => new()
        {
            dataSlots = presets.ConvertAll(static one => new SaveDataSlot
            {
                key = one.key, isUnlock = one.isUnlock, isOneCraft = one.isOneCraft,
                countCraft = one.countCraft, showNewMarker = one.showNewMarker,
            }),
            dataRecipeSlots = presets.FindAll(static one => one.needReplay)
                .ConvertAll(static one => new SaveDataRecipeSlot
                {
                    isCraft = true, recipe = one.key, remainingTime = one.timer,
                    allTime = one.timer, timestamp = one.timestamp,
                }),
        };
    }

    public sealed class SaveDataPreset
    {
        public string key = "";
        public bool isUnlock;
        public bool isOneCraft;
        public int countCraft;
        public bool showNewMarker;
        public int timer = -1;
        public string timestamp = "";
        public bool needReplay;
    }

    UICraftTable Table => field ??= UIManager.GetModule<UICraftTable>()!;

    /// <summary>Decides whether products are made one after the other or all at the same time.</summary>
    public required UpgradeRecipeTimerConfig upgradeTimerConfig;

    /// <summary>Raised when the recipes and the queue have been restored from a save.</summary>
    public event Action? onLoad;

    SaveableKeySource ISaveable.Source => SaveableKeySource.ExternalSave;

    protected override void OnCreate()
    {
        if (!this.HasSave())
            this.SetKey(Key);
    }

    protected override void OnStart() => Load();

    public object Save()
    {
        string now = StringUtilities.GetTimestampString();
        return new SaveDataNew
        {
            dataSlots = [.. Table.slots.Select(static card => new SaveDataSlot
            {
                key = card.recipe.name, isUnlock = card.isUnlock, isOneCraft = card.isOneCraft,
                countCraft = card.countCraft, showNewMarker = card.showNewMarker,
            })],
            dataRecipeSlots = [.. Table.recipeSlots.Select(place => new SaveDataRecipeSlot
            {
                isCraft = place.CurrentState != UICraftTableRecipeSlot.State.None,
                isPause = place.IsWaiting, recipe = place.CurrentSlot?.recipe.name ?? "",
                remainingTime = place.ProcessTimer.RemainingTime, allTime = place.ProcessTimer.AllTime,
                timestamp = now, timestampTimerString = place.ProcessTimer.cooldownTimestamp,
                isAnnounced = place.IsAnnounced,
            })],
        };
    }

    public void Load()
    {
        if (!this.LoadData(out SaveDataNew? save))
            return;
        if (save.dataSlots.Count == 0 && this.LoadData(out SaveData? old))
            save = old.ToNew();
        Restore(save);
    }

    void Restore(SaveDataNew save)
    {
        foreach (var saved in save.dataSlots)
            if (FindCard(saved.key) is { } card)
                (card.isUnlock, card.isOneCraft, card.countCraft, card.showNewMarker) =
                    (saved.isUnlock, saved.isOneCraft, saved.countCraft, saved.showNewMarker);
        var queue = save.dataRecipeSlots.FindAll(static saved => saved.isCraft);
        if (queue.Count > 0)
            Restore(queue, away: (int)MathF.Max(0, StringUtilities.SecondsPassedFromTimestamp(queue[0].timestamp)));
        Table.UpdateCraftOrder();
        Table.UpdateSlots();
        onLoad?.Invoke();
    }

    /// <summary>Restores the queue after the game was closed for <paramref name="away"/> seconds. If products are made
    /// one after the other, each of them gets only the time that those before it have left.</summary>
    void Restore(List<SaveDataRecipeSlot> queue, float away)
    {
        bool isOrdered = upgradeTimerConfig.UseOrderCraft;
        foreach (var saved in queue)
        {
            if (FindCard(saved.recipe) is not { } card || !Table.GetFirstEmptyRecipeSlot(out var place))
                continue;
            int left = (int)MathF.Max(0, saved.remainingTime - away);
            if (isOrdered)
                away = MathF.Max(0, away - saved.remainingTime);
            place.ProcessTimer.SetPause(isOrdered && saved.isPause);
            place.SetRecipe(card);
            place.IsAnnounced = saved.isAnnounced;
            place.StartCraft(left, Math.Max(1, (int)saved.allTime), isLoad: true);
        }
    }

    /// <summary>Returns the card of a saved recipe, or null if the game doesn't have this recipe any more.</summary>
    UICraftTable.CraftTableSlot? FindCard(string recipe)
    {
        if (RootDatabase.Get<WorkbenchRecipesCollection>()!.FindElement(recipe, out var known))
            return Table.Find(known);
        Log.Warning($"The save of the craft table names an unknown recipe, which is left out: {recipe}", this);
        return null;
    }
}
