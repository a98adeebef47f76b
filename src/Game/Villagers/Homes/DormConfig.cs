using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Villagers.Homes;

/// <summary>What a house offers at each level. The first entry belongs to the newly built house.</summary>
public sealed class DormConfig : ConfigurationAsset
{
    public sealed class DormLevel
    {
        public Sprite? icon;

        /// <summary>Number of beds.</summary>
        public int VillagersSlotsCount = 1;

        /// <summary>Multiplies all coins that the residents earn.</summary>
        public float CoinsMultiplier = 1;
        public float CoinsPerSecond = 0.1f;

        /// <summary>Coins that each new resident brings.</summary>
        public int CoinsForSettle = 18;
    }

    public List<DormLevel> levels = [];

    public List<DormLevel> Levels => levels;

    /// <summary>Returns the values of a level. If there is no such level, returns those of the closest one.</summary>
    public DormLevel At(int level) => levels[Math.Clamp(level, 0, levels.Count - 1)];
}
