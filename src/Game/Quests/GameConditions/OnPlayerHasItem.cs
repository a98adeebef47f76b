using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when the hero carries a number of an item. Spending some lowers the count. The goal can continue in
/// another scene.</summary>
public sealed class OnPlayerHasItem : Condition, ConditionTutorial.IConditionTutorial, IConditionPlace,
    IConditionHasTarget, IConditionHasName, IConditionHasSprite, IConditionProgressCount, IExportCondition,
    IShoppingList
{
    public sealed class ConditionExportData
    {
        public string ElementKey = "";
        public int ElementAmount;
        public int HasCount;
        public bool CheckInventory;
        public bool FindNearResources;
        public Player_FindResources.TypeFindSorting TypeFindSorting;
    }

    CharacterInventory? inventory;

    public ISerializedInventoryItem? item;

    /// <summary>Takes the item from the main goal of the current journey.</summary>
    public bool findInGeneratedChunk;

    /// <summary>The item is hidden where keys may lie.</summary>
    public bool findSecondaryItems;

    /// <summary>Example of what to find. If it is set, the goal asks for all pieces of its kind that lie where keys may
    /// lie, instead of for <see cref="item"/>.</summary>
    public PickUpResource? needPickUpResource;

    /// <summary>A goal that completes this one, too, if it is already reached when the step begins.</summary>
    public Condition? condition;

    /// <summary>Returns true if the hero has already used the item up, which also completes the goal.</summary>
    public Func<bool>? isSpent;

    /// <summary>Reads the item and its amount from the first level of this recipe.</summary>
    public UpgradeRecipe? upgradeRecipe;

    /// <summary>Reads the item and its amount from the price of this building's next level.</summary>
    public IUpgradePanelHolder? building;

    /// <summary>Takes the entry number <see cref="itemId"/> of the recipe or price. Otherwise keeps <see cref="item"/>
    /// and only reads its amount there.</summary>
    public bool syncItem = true;
    public int itemId;

    /// <summary>Counts what the hero carries when the step begins. Otherwise only changes during the step.</summary>
    public bool checkCurrentInventory = true;

    /// <summary>The item on the ground. If it is already gone when the step begins, the goal is reached.</summary>
    public PickUpResource? scenePickUp;

    /// <summary>Only picking up <see cref="scenePickUp"/> completes the goal.</summary>
    public bool completeOnThisPickUp;

    /// <summary>A tool or garment on the ground. If it is already gone when the step begins, the goal is
    /// reached.</summary>
    public EquipPickup? sceneEquip;

    /// <summary>The place that the camera shows when the player asks for the way. If the item is hidden, it is the
    /// nearest one. When null, the camera shows the nearest source of the item.</summary>
    public Transform? target
    {
        get => findSecondaryItems ? FindKey()?.transform : field;
        set;
    }

    public bool findNearResource;
    public Player_FindResources.TypeFindSorting resourceFindSorting = Player_FindResources.TypeFindSorting.MinLevel;

    public event Action? onRemainedChanged;

    public int currentCount { get; private set; }
    public int maxCount => item?.Amount ?? 0;
    public InventoryCollection requiredResources => new() { { item!.Element, maxCount } };
    public InventoryCollection remainedResources => new() { { item!.Element, Math.Max(0, maxCount - currentCount) } };
    public Sprite? sprite => item?.Element.DefaultIcon;
    public string localizationKeyResource => item?.Element switch
    {
        CommonItem common => common.localizationKey,
        EquipmentItem tool => tool.localizationKey,
        _ => "",
    };
    public string name =>
        item?.Element switch { CommonItem common => common.displayName, EquipmentItem tool => tool.name, _ => "" };

    public override void InitCondition(SceneObject owner)
    {
        inventory = Node.GetExternal<CharacterInventory>()!;
        if (upgradeRecipe is not null)
            TakeFrom(upgradeRecipe.GetCollection(0));
        if (building is not null)
            TakeFrom(building.UpgradePanel.GetRecipeCollection());
        if (findInGeneratedChunk && !findSecondaryItems && !TakeMainGoal())
        {
            CompleteCondition();
            return;
        }
        if (needPickUpResource is not null)
            AskForAll(needPickUpResource.resourceType);
        currentCount = CountAtStart;
        Progress = Share;
        if (scenePickUp is not null && completeOnThisPickUp)
            scenePickUp.onTake += CompleteCondition;
        bool isTaken = scenePickUp is { sceneObject.IsActive: false } || sceneEquip is { sceneObject.IsActive: false };
        if (isTaken || Try(condition, owner) || !completeOnThisPickUp && currentCount >= maxCount)
            CompleteCondition();
        else
            inventory.Collection.OnSlotChanged += Count;
    }

    public override void Update()
    {
        if (isSpent?.Invoke() == true)
            CompleteCondition();
    }

    public override void OnDisable() => inventory?.Collection.OnSlotChanged -= Count;

    public override void ForceCompleteCondition()
    {
        if (!completeOnThisPickUp)
            item!.AddSlot(inventory!.Collection, Node);
        else if (scenePickUp == null)
            CompleteCondition();
        else
            scenePickUp!.TweenTo(inventory!, inventory!.transform);
    }

    public void ShowTutorial()
    {
        if (target is not null)
            CameraStaticService.ShowTutorCamera(target);
        else if (findNearResource)
            Node.GetExternal<Player_FindResources>()?.FindAndFocusResource(item!.Element, resourceFindSorting);
    }

    /// <summary>Leads to the item, or to the thing that the hero has to break to get it.</summary>
    public void FindPlaces(List<Place> found)
    {
        if (!findSecondaryItems && target is not null)
        {
            found.Add(new(target));
            return;
        }
        Sources.Find(item!.Element, found, maxCount - currentCount);
        if (findSecondaryItems)
            foreach (var place in World.actualWorld?.keySpawns ?? [])
                if (place.holder is { IsUseful: true } thing && KeyAt(place) is not null)
                    found.Add(thing.Spot with { Extra = LineDistances.GoingOn });
    }

    /// <summary>An item that the hero may use up stays reached without it.</summary>
    public override bool CanBeLost => isSpent is null;

    public int Needs(InventoryElement element) => element == item?.Element ? item.Amount : 0;
    public override int Gathers(InventoryElement element) => Needs(element);

    public string Export() => RecordJson.Write(new ConditionExportData
    {
        ElementKey = item!.Element.name, ElementAmount = item.Amount, HasCount = currentCount,
        CheckInventory = checkCurrentInventory,
        FindNearResources = findNearResource, TypeFindSorting = resourceFindSorting,
    });

    public void Import(string json)
    {
        var saved = RecordJson.Read<ConditionExportData>(json);
        var element = RootDatabase.Get<InventoryRoot>()!.GetItem(saved.ElementKey)
            ?? throw new FormatException($"There is no item \"{saved.ElementKey}\"");
        item = new InventoryElementSerialized(element, saved.ElementAmount);
        checkCurrentInventory = saved.CheckInventory;
        findNearResource = saved.FindNearResources;
        resourceFindSorting = saved.TypeFindSorting;
        if (!checkCurrentInventory)
            SavedCount = saved.HasCount;
    }

    int CountAtStart => checkCurrentInventory ? inventory!.Collection.GetAmount(item!.Element) : SavedCount;

    float Share => maxCount == 0 ? 0 : (float)currentCount / maxCount;

    /// <summary>Takes the item from the main goal of the journey. Returns false if nothing lies there any
    /// more.</summary>
    bool TakeMainGoal()
    {
        if (MainGoalSpawn.Find<EquipPickup>() is { } tool)
            (item, target) = (new EquipmentItemSerialized(tool.equipmentItem, tool.Level), tool.transform);
        else if (MainGoalSpawn.Find<PickUpResource>() is { } pieces)
            (item, target) =
                (new InventoryElementSerialized(pieces.resourceType, pieces.resourceAmount), pieces.transform);
        else
            return false;
        return true;
    }

    /// <summary>Asks for all hidden pieces of an item. Those that the hero already has count, too, because after a
    /// restart they no longer lie there.</summary>
    void AskForAll(CommonItem kind)
    {
        item = new CommonItemSerialized(kind, 0);
        int lying = World.actualWorld?.keySpawns.Count(place => KeyAt(place) is not null) ?? 0;
        item = new CommonItemSerialized(kind, CountAtStart + lying);
    }

    PickUpResource? FindKey()
    {
        PickUpResource? nearest = null;
        foreach (var place in World.actualWorld?.keySpawns ?? [])
            if (KeyAt(place) is { } key && (nearest is null || Away(key) < Away(nearest)))
                nearest = key;
        return nearest;

        float Away(Component one) => Vector3.DistanceSquared(one.transform.Position, inventory!.transform.Position);
    }

    PickUpResource? KeyAt(Component place) =>
        place.GetInChildren<PickUpResource>() is { } key && key.resourceType == item!.Element ? key : null;

    /// <summary>Begins another goal and ends it again. Returns true if it is already reached.</summary>
    static bool Try(Condition? other, SceneObject owner)
    {
        other?.InitCondition(owner);
        other?.OnDisable();
        return other is { IsDone: true };
    }

    void TakeFrom(InventoryCollection price)
    {
        var slot = syncItem
            ? price.GetSlots().ElementAtOrDefault(itemId)
            : price.GetSlots().Find(one => one.element == item?.Element);
        if (slot is { amount: > 0 })
            item = new InventoryElementSerialized(slot.element, slot.amount);
    }

    void Count(ChangeArgs change)
    {
        if (IsDone || change.element.name != item!.Element.name)
            return;
        SavedCount = currentCount += change.delta;
        Progress = Share;
        onRemainedChanged?.Invoke();
        if (currentCount >= maxCount && !completeOnThisPickUp)
            CompleteCondition();
    }
}
