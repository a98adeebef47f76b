using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Marks a place where a building comes later in the story. When the hero stops there, a message names the
/// building and says "Later". While sand still covers the place, nothing is said, because the sand comes
/// first.</summary>
public sealed class ComesLater : Component
{
    const int FramesBetweenChecks = 10;

    /// <summary>Sand up to this depth, in metres, counts as cleared.</summary>
    const float ClearedDepth = 0.12f;

    bool isTold;

    public required UpgradePanel panel;
    public required Footprint footprint;

    bool IsClosed => panel is { IsInit: true, CurrentLevel: 0, LevelInfoAdd: 0, IsEnableCollider: false };

    protected override void Update()
    {
        if (!TimeStaticService.RateLimiter(FramesBetweenChecks) || !DiNodeExternal.TryGet(out PlayerRoot? hero))
            return;
        if (!IsClosed || !footprint.Covers(hero.transform.Position))
            isTold = false;
        else if (!isTold && NotYet.CanTell(hero) && !IsBuried())
        {
            var key = panel.Settings.labelLocalizationKey;
            var name = panel.CurrentLevelInfo!.labelName;
            string what = LocalizationConfig.GetLocalizationFromKey(key, name);
            string later = LocalizationConfig.GetLocalizationFromKey("site_later", "Later");
            NotYet.Tell(hero, what, later, panel.GetCurrentLevelIcon());
            isTold = true;
        }
    }

    bool IsBuried()
    {
        foreach (var sand in World.actualWorld?.All<SandSurface>() ?? [])
            if (sand is { IsDestroyed: false, sceneObject.IsActive: true })
                foreach (var place in footprint.Corners)
                    if (sand.HeightAt(place) > ClearedDepth)
                        return true;
        return false;
    }
}
