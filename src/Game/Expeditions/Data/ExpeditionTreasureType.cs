using System;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Expeditions.Data;

/// <summary>Something that is found once on a journey, or somebody: every scene knows it from then on.</summary>
public sealed class ExpeditionTreasureType : ConfigurationAsset
{
    bool isAskedFor;

    /// <summary>Otherwise it counts as found when the goal of its visit is reached.</summary>
    public bool canBeCompleteWithoutGoal;

    /// <summary>What the hero has of it in his bag.</summary>
    public CommonItem? item;

    /// <summary>Whether it was found in a game that didn't know of it yet.</summary>
    public Func<bool> wasFoundBefore = static () => false;

    public bool CanBeCompleteWithouGoal => canBeCompleteWithoutGoal;
    public bool IsComplete { get; private set; }

    /// <summary>Since then the village has it.</summary>
    public bool IsHome { get; private set; }

    /// <summary>The village's story can't go on without it.</summary>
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

    /// <summary>The hero is in the village: whatever he has found is there, too.</summary>
    public void ComeHome() => IsHome = IsComplete;
}
