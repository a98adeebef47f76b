using System;
using Dunefall.Game.Crafting;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Content.Quests;

/// What a step of the story does when it begins or when it is done. Things are called by the names of their objects.
static class Deed
{
    /// Brings something into the place, or takes it away.
    public static Func<Things, GameAction> Show(string name) => things => new SetActiveGO { go = things[name] };
    public static Func<Things, GameAction> Hide(string name) => things => new SetActiveGO { go = things[name], state = false };

    /// A craft table can be used from then on.
    public static Func<Things, GameAction> Use(string table) => things => new Control_Collider { collider = things.Get<CraftTable>(table).place, stateOnFire = true };

    /// The haze over a quarter fades, and what lies there can be used.
    public static Func<Things, GameAction> Open(string quarter) => things => new CustomAction { onActionFire = things.Get<ZoneGameplay>(quarter).Open };
}
