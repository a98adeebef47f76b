using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Player.Mining;

public static class WorldResources
{
    extension(World world)
    {
        /// <summary>All resources that can be mined in this world.</summary>
        public ExtractableResource[] extractableResources => world.All<ExtractableResource>();

        public ExtractableResource[] chests =>
            Array.FindAll(world.extractableResources, static r => r.resourceType == ResourceType.Chest);
    }
}
