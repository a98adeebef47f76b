using System;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Player.Mining;

public static class WorldResources
{
    extension(World world)
    {
        /// <summary>Everything that can be mined.</summary>
        public ExtractableResource[] extractableResources => world.All<ExtractableResource>();

        public ExtractableResource[] chests =>
            Array.FindAll(world.extractableResources, static r => r.resourceType == ResourceType.Chest);
    }
}
