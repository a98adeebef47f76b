using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Quests.Conditions;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys;

/// <summary>Limits keys and extinguishers to the visit on which the hero found them: they leave his bag when that visit
/// ends. If he returns to an unfinished visit, his bag again holds those that he had picked up there and not used
/// yet.</summary>
[ExecutionOrder(Turn.StoryOverride)]
sealed class KeysOfVisit : Component
{
    static readonly CommonItem[] kinds = [Item.Key, Item.Extinguisher];

    public static SceneObject Compose()
    {
        var end = new ConditionValidator
        {
            needLoadSaves = false, conditionArray = { Conditions = [new CheckCurrentExpeditionLevelStatus()] }
        };
        return new("Own Keys")
        {
            new KeysOfVisit(), end, new TemplateSaveKeysContainer { keys = { [end] = "own keys" } },
            new GameActionOnValidation
            {
                events = [new CustomAction { onActionFire = EmptyBag }],
            },
        };
    }

    /// <summary>Fills the bag before the first step of the visit counts the keys.</summary>
    protected override void OnCreate() =>
        Array.ForEach(kinds, static kind => Put(kind, CountFound(kind) - CountUsed(kind)));

    static void EmptyBag() => Array.ForEach(kinds, static kind => Put(kind, 0));

    static int CountFound(CommonItem kind) => World.actualWorld!.keySpawns
        .SelectMany(static place => place.GetAllInChildren<SceneObjectActiveStateSave>(includeInactive: true))
        .Count(lying => !lying.sceneObject.ActiveSelf
            && lying.GetInChildren<PickUpResource>(includeInactive: true)?.resourceType == kind);

    /// <summary>Counts what the hero has paid, also at a gate that was only about to open when the game was
    /// closed.</summary>
    static int CountUsed(CommonItem kind) => World.actualWorld!.GetAllInChildren<Door>()
        .Sum(door => door.LoadData(out Door.SaveData? saved) && saved.level > 0
            || door.upgradePanel.LoadData(out UpgradePanel.SaveData? paid) && paid.isProcessUpgrade
                ? door.recipe.GetCollection(0).GetElementsCount(kind)
                : 0);

    static void Put(CommonItem kind, int amount)
    {
        var bag = DiNodeExternal.Get<CharacterInventory>()!.Collection;
        int missing = Math.Max(0, amount) - bag.GetAmount(kind);
        if (missing > 0)
            bag.Add(kind, missing);
        else if (missing < 0)
            bag.Remove(kind, -missing);
    }
}
