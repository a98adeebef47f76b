using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Places.Spawns;

public static class WorldSpawns
{
    extension(World world)
    {
        public MainGoalSpawn[] mainGoalSpawns => world.AllActive<MainGoalSpawn>();
        public KeySpawn[] keySpawns => world.AllActive<KeySpawn>();
    }
}
