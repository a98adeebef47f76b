using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Reports;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Homes;

/// <summary>Knows the village as a whole: which villagers have come, how many beds there are, and how far the tree has
/// grown.</summary>
public sealed class VillageManager : IServiceInit
{
    readonly List<VillagerRoot> arrivedVillagers = [];
    readonly List<VillageEnter> villageEnters = [];
    DormCollection dorms = new();
    int additionalPlaces;

    public Sprite? Icon;

    /// <summary>Number of villagers who may stay outdoors. If more have come, the others go into their
    /// houses.</summary>
    public int maxAliveVillagers = int.MaxValue;

    public event Action? OnDornChanged;
    public event Action? OnMaxCapacityChanged;
    public event Action<int>? OnSettledCountChanged;
    public event Action<int>? OnArrivedCountChanged;

    /// <summary>Raised when a villager arrives for the first time. Listeners don't need to know the current
    /// village.</summary>
    public static event Action? OnAnyVillagerArrived;

    static VillageManager() => ProcessState.OnReset(() => OnAnyVillagerArrived = null);

    public IReadOnlyList<VillagerRoot> ArrivedVillagers => arrivedVillagers;
    public IReadOnlyList<VillageEnter> VillageEnters => villageEnters;
    public int ArrivedVillagersCount => arrivedVillagers.Count;
    public int SettledVillagersCount => dorms.Collection.Sum(static dorm => dorm.VillagersCount);

    /// <summary>Number of beds in all houses, together with other places to stay.</summary>
    public int Capacity => dorms.Collection.Sum(static dorm => dorm.SlotsCount) + additionalPlaces;

    public void Init()
    {
        dorms = DiNodeExternal.Get<DormCollection>() ?? dorms;
        dorms.OnCountChanged += _ => OnDormChanges();
        dorms.OnAnyDormChanged += OnDormChanges;
    }

    public int GetTreeLevel() => TreeLevel.Get();

    public void ArriveToVillage(VillagerRoot villager, bool sendEvents)
    {
        if (arrivedVillagers.Contains(villager))
            return;
        arrivedVillagers.Add(villager);
        OnArrivedCountChanged?.Invoke(ArrivedVillagersCount);
        if (sendEvents)
            OnAnyVillagerArrived?.Invoke();
    }

    public bool IsVillageExceedMaxAliveCount() => maxAliveVillagers < ArrivedVillagersCount;
    public bool HasAnyFreeSlot() => GetFirstFreeDorm() is not null;
    public Dorm? GetFirstFreeDorm() => dorms.Collection.FirstOrDefault(static dorm => dorm.HasFreeSlot());

    /// <summary>Returns the place to which new villagers are led. This is the door of a house with a free bed or, if
    /// there is none, the place where they wait for one.</summary>
    public Transform? GetReception() =>
        GetFirstFreeDorm()?.EnterPoint ?? villageEnters.Find(static enter => enter.house is null)?.transform;

    /// <summary>Returns a random house that villagers can walk into.</summary>
    public Dorm? GetAnyDormWithEnter() =>
        dorms.Collection.ShuffleCopy(isShared: true).Find(static dorm => dorm.Level > 1);

    public bool IsVillagerSettled(VillagerRoot villager) =>
        dorms.Collection.Any(dorm => dorm.HasVillagerSettled(villager));

    public void OnVillagerSettled()
    {
        OnSettledCountChanged?.Invoke(SettledVillagersCount);
        CustomEventsService.Track_Current_Npc_Count(SettledVillagersCount);
    }

    public void AddAdditionalPlace(int places)
    {
        additionalPlaces += places;
        OnMaxCapacityChanged?.Invoke();
    }

    public void AddVillageEnterPoint(VillageEnter enter) => villageEnters.Add(enter);

    void OnDormChanges()
    {
        OnDornChanged?.Invoke();
        OnMaxCapacityChanged?.Invoke();
    }
}
