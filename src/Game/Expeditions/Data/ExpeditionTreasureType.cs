using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Expeditions.Data;

/// <summary>A treasure: a thing or a villager that is found once on a journey. All scenes know whether it has been
/// found.</summary>
public sealed class ExpeditionTreasureType : ConfigurationAsset
{
    bool isAskedFor;

    /// <summary>Lets the treasure be found separately. Otherwise it counts as found when the journey's goal is
    /// completed.</summary>
    public bool canBeCompleteWithoutGoal;

    /// <summary>The item that the treasure puts into the hero's bag, if any.</summary>
    public CommonItem? item;

    /// <summary>Returns true if the player found it in an older version, which didn't save treasures yet.</summary>
    public Func<bool> wasFoundBefore = static () => false;

    public bool CanBeCompleteWithouGoal => canBeCompleteWithoutGoal;
    public bool IsComplete { get; private set; }

    /// <summary>True once the treasure has arrived in the village.</summary>
    public bool IsHome { get; private set; }

    /// <summary>True while the story waits for the treasure.</summary>
    public bool IsAwaited => isAskedFor && !IsComplete;

    string SaveKey => "treasure_done_" + name;
    string HomeKey => "treasure_home_" + name;
    string AskedKey => "treasure_asked_" + name;

    protected override void OnEnable()
    {
        SaveServicePrefs.SubcribeStaticOnLoad(() => IsComplete =
            SaveServicePrefs.ReadInt(SaveKey, wasFoundBefore() ? 1 : 0) == 1);
        SaveServicePrefs.SubcribeStaticOnLoad(() => IsHome = SaveServicePrefs.ReadInt(HomeKey) == 1);
        SaveServicePrefs.SubcribeStaticOnLoad(() => isAskedFor = SaveServicePrefs.ReadInt(AskedKey) == 1);
        SaveServicePrefs.onSaveCallback += () =>
        {
            SaveServicePrefs.SetInt(SaveKey, IsComplete ? 1 : 0);
            SaveServicePrefs.SetInt(HomeKey, IsHome ? 1 : 0);
            SaveServicePrefs.SetInt(AskedKey, isAskedFor ? 1 : 0);
        };
    }

    public void SetComplete() => IsComplete = true;
    public void AskFor() => isAskedFor = true;

    /// <summary>Called when the hero arrives in the village: a treasure that he has found is there from now on,
    /// too.</summary>
    public void ComeHome() => IsHome = IsComplete;
}
