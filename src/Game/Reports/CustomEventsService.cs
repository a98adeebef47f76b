using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Reports;

/// <summary>Reports events of the game to the people who balance it.</summary>
public static class CustomEventsService
{
    /// <summary>Whether the player was only offered a reward, or has taken it.</summary>
    public enum RewardType
    {
        Screen = 0,
        Use = 1,
    }

    /// <summary>How the player has paid for a reward.</summary>
    public enum CurrencyType
    {
        Video = 0,
        Vip = 1,
        Gems = 2,
    }

    public sealed class CustomRewardData
    {
        public string source = "";
        public string currency = "";
        public int count;
        public int total;
    }

    /// <summary>The player's materials by name, and the levels of his tools.</summary>
    public readonly record struct CustomEventsData(Dictionary<string, int> ResourcesData, int HooverLevel,
        int PickaxeLevel);

    static readonly JsonSerializerOptions layout = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Raised with a line of text for each report, so that developers can watch them on the screen.</summary>
    public static event Action<string>? OnDisplayed;

    static CustomEventsService() => ProcessState.OnReset(() => OnDisplayed = null);

    public static void Display(string line) => OnDisplayed?.Invoke(line);

    public static void Track_Upgrade_Item(string name, int level) =>
        Plovex.trackEvent("upgrade_item", name, Text(level));

    public static void Track_Open_Building(string name)
    {
        Plovex.trackEvent("open_building", name);
        Log.Message($"custom open building: {name}");
    }

    public static void Track_Upgrade_Building(string name, int level)
    {
        Plovex.trackEvent("upgrade_building", name, Text(level));
        Log.Message($"custom upgraded building: {name}, level: {level}");
    }

    public static void Track_Current_Npc_Count(int count) => Plovex.trackEvent("current_npc_count", count);
    public static void Track_Rescue_Npc() => Plovex.trackEvent("npc_rescued");
    public static void Track_Expedition_Start(string json) => Plovex.trackEvent("expedition_start", json);
    public static void Track_Expedition_Complete(string json) => Plovex.trackEvent("expedition_complete", json);

    public static void ScreenCustomTrackRewardOffer(string rewardType, string adPlacement, string debugKey) =>
        TrackEvent("reward_screen", rewardType, adPlacement);

    public static void UseCustomTrackRewardOffer(string rewardType, CustomRewardData rewardData, string debugKey) =>
        TrackEvent("reward_use", rewardType, RecordJson.Write(rewardData));

    public static void TrackEvent(string name) => Plovex.trackEvent(name);
    public static void TrackEvent(string name, string value) => Plovex.trackEvent(name, value);
    public static void TrackEvent(string name, int value) => Plovex.trackEvent(name, value);
    public static void TrackEvent(string name, string value, int number) =>
        Plovex.trackEvent(name, value, Text(number));

    public static void TrackEvent(string name, string value, string other)
    {
        Plovex.trackEvent(name, value, other);
        Log.Message($"custom track rewarded offer: {name}, {value}, {other}");
    }

    /// <summary>Returns the player's materials and the levels of his tools. Without a hero in the scene, there are no
    /// materials and the levels are 0.</summary>
    public static string GetAllCustomDataJson()
    {
        var bag = DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection);
        var data = bag is null ? new CustomEventsData([], 0, 0)
            : new CustomEventsData(GetAllCurrentItem(bag), LevelOf("Hoover", bag), LevelOf("Pickaxe", bag));
        return JsonSerializer.Serialize(data, layout);
    }

    /// <summary>Returns the amount of each raw material by its name. If a material fills several slots, only the first
    /// is counted.</summary>
    public static Dictionary<string, int> GetAllCurrentItem(CharacterInventoryCollection inventory)
    {
        var amounts = new Dictionary<string, int>();
        foreach (var slot in inventory.GetSlots())
            if (slot.element is CommonItem item && !amounts.TryAdd(item.name, slot.amount))
                Log.Warning(
                    $"Item {item.name} not tracked. "
                    + "It fills several slots of the bag, and only the first is reported.");
        return amounts;
    }

    static int LevelOf(string tool, CharacterInventoryCollection bag) =>
        bag.GetSlot(tool, out EquipmentItemSlot? slot) ? slot.TierLevel + 1 : 0;

    static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);
}
