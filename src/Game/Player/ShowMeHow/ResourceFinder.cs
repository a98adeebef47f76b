using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Marks a place that offers items, such as a chest, a machine or the craft table, so that a player who needs
/// one of them can be shown the way.</summary>
public sealed class ResourceFinder : Component
{
    ExtractableResource? extractableResource;

    /// <summary>True if the place is a chest, which offers its contents until it is opened.</summary>
    public bool isChest;

    /// <summary>Items that are made or grow here, or that the chest holds.</summary>
    public List<InventoryElement> mineResources = [];

    /// <summary>Returns how much of an item lies here; null if the place isn't a pile.</summary>
    public Func<InventoryElement, int>? stock;

    /// <summary>Returns whether the hero can work here with a tool now. Not set where no tool is needed.</summary>
    public Predicate<EquipmentItem>? isWorkFor;

    /// <summary>Makes the items that the place offers. Null if they lie or grow here.</summary>
    public IMaker? maker;

    /// <summary>Returns where the hero can use the place, or null while it has nothing for him. Not set if he can come
    /// from any side, at any time.</summary>
    public Func<Place?>? spot;

    /// <summary>Raised when the camera shows the player this place.</summary>
    public event Action? onFocusEvent;

    static ResourceFinder() => ProcessState.OnReset(() =>
    {
        AllFinders.Clear();
        onEnabledListUpdated = null;
    });

    /// <summary>Raised when any finder is enabled or disabled.</summary>
    public static event Action? onEnabledListUpdated;

    public static List<ResourceFinder> AllFinders { get; } = [];

    /// <summary>Tool level needed to break the resource at this place; −1 if there is none.</summary>
    public int ReqLevel => extractableResource?.ReqLvl ?? -1;

    public ExtractableResource? Resource => extractableResource;

    protected override void OnCreate()
    {
        AllFinders.Add(this);
        extractableResource = Get<ExtractableResource>();
        if (!isChest || extractableResource is null)
            return;
        if (Get<DropFromConfig>() is { } table)
            foreach (var held in table.dropConfig.GetObjects(extractableResource.ReqLvl))
                AddItem(held);
        extractableResource.onFelled += _ => Destroy();
    }

    protected override void OnEnable() => onEnabledListUpdated?.Invoke();
    protected override void OnDisable() => onEnabledListUpdated?.Invoke();
    protected override void OnDestroy() => AllFinders.Remove(this);

    /// <summary>Returns where the hero can use the place now, or null if he can't.</summary>
    public Place? FindSpot() => spot is null ? Resource?.Spot ?? new Place(transform) { IsExact = true } : spot();

    public int StockOf(InventoryElement item) => stock?.Invoke(item) ?? 0;
    public bool Offers(InventoryElement item) => mineResources.Contains(item) || StockOf(item) > 0;

    public void AddItem(InventoryElement item)
    {
        if (!mineResources.Contains(item))
            mineResources.Add(item);
    }

    public void RemoveItem(InventoryElement item) => mineResources.Remove(item);

    public bool HasAnyResource(InventoryCollection collection)
    {
        foreach (var item in mineResources)
            if (collection.Has(item))
                return true;
        return false;
    }

    public void FocusEvent() => onFocusEvent?.Invoke();
}
