using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Expeditions.Data;

/// Something that is found once on a journey, or somebody: every scene knows it from then on.
public sealed class ExpeditionTreasureType : ConfigurationAsset
{
    /// Otherwise it counts as found when the goal of its visit is reached.
    public bool canBeCompleteWithoutGoal;

    /// What the hero has of it in his bag.
    public CommonItem? item;

    public bool CanBeCompleteWithouGoal => canBeCompleteWithoutGoal;
    public bool IsComplete { get; private set; }

    string SaveKey => "treasure_done_" + name;

    protected override void OnEnable()
    {
        SaveServicePrefs.SubcribeStaticOnLoad(() => IsComplete = SaveServicePrefs.ReadInt(SaveKey) == 1);
        SaveServicePrefs.onSaveCallback += () => SaveServicePrefs.SetInt(SaveKey, IsComplete ? 1 : 0);
    }

    public void SetComplete() => IsComplete = true;
}
