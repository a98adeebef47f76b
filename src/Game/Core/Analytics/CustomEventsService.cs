using System.Globalization;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Analytics;

/// Notes in the log what happens in the player's game.
public static class CustomEventsService
{
    public static void Track_Upgrade_Item(string name, int level) => TrackEvent("upgrade_item", name, Text(level));

    public static void Track_Upgrade_Building(string name, int level) => TrackEvent("upgrade_building", name, Text(level));
    public static void Track_Open_Building(string name) => TrackEvent("open_building", name);

    public static void TrackEvent(string name, params string[] values) => Log.Message($"{name}: {string.Join(", ", values)}");

    static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);
}
