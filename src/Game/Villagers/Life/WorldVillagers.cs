using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Villagers.Life;

public static class WorldVillagers
{
    extension(World world)
    {
        /// <summary>All villagers who are outdoors at the moment, without those who will arrive later or who stay in
        /// their houses.</summary>
        public VillagerState[] villagers => world.AllActive<VillagerState>();
    }
}
