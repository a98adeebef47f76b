using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Player.Zones;

/// <summary>Colours of everything that lies in a closed quarter. A <see cref="World"/> may have its own.</summary>
public sealed class ZoneGameplayConfig : ConfigurationAsset
{
    /// <summary>Gives sand of the colour <paramref name="material"/> its own colour while its quarter is
    /// closed.</summary>
    public readonly record struct SandPlaneConfig(Colour material, Colour LockColor);

    public sealed class Lockmode
    {
        public float MineResGrayscale;
        public Colour MineResColor = Colour.White;
        public Colour sandPlaneDefaultLockColor = Colour.White;

        /// <summary>Tint that covers the whole closed quarter.</summary>
        public Colour shapeZoneColor = Colour.White;
        public List<SandPlaneConfig> sandPlaneConfigs = [];

        public Colour GetSandPlaneLockColor(Colour material)
        {
            foreach (var config in sandPlaneConfigs)
                if (config.material == material)
                    return config.LockColor;
            return sandPlaneDefaultLockColor;
        }
    }

    public Lockmode lockmode = new();

    /// <summary>Settings that apply to the running scene; null if the game has none.</summary>
    public static ZoneGameplayConfig? Current =>
        World.actualWorld is { IsDestroyed: false, zoneGameplayConfig: ZoneGameplayConfig own }
            ? own
            : RootDatabase.Get<ZoneGameplayConfig>();
}
