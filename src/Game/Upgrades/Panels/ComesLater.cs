using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Tells a hero who stops where something will be built, before the story lets him pay for it, what that is
/// and that it comes later. As long as sand lies there the sand comes first, and nothing is said.</summary>
public sealed class ComesLater : Component
{
    const int FramesBetween = 10;

    /// <summary>Metres of sand that nobody minds.</summary>
    const float Trace = 0.12f;

    bool isTold;

    public required UpgradePanel panel;
    public required Footprint footprint;

    bool IsClosed => panel is { IsInit: true, CurrentLevel: 0, LevelInfoAdd: 0, IsEnableCollider: false };

    protected override void Update()
    {
        if (!TimeStaticService.RateLimiter(FramesBetween) || !DiNodeExternal.TryGet(out PlayerRoot? hero))
            return;
        if (!IsClosed || !footprint.Covers(hero.transform.Position))
            isTold = false;
        else if (!isTold && NotYet.CanTell && !IsBuried() && !HasPriceBeforeHim())
        {
            var key = panel.Settings.labelLocalizationKey;
            var name = panel.CurrentLevelInfo!.labelName;
            string what = LocalizationConfig.GetLocalizationFromKey(key, name);
            string later = LocalizationConfig.GetLocalizationFromKey("site_later", "Later");
            NotYet.Tell(hero, what, later, panel.GetCurrentLevelIcon());
            isTold = true;
        }
    }

    static bool HasPriceBeforeHim()
    {
        foreach (var other in World.actualWorld?.All<PanelLook>() ?? [])
            if (other.IsNear)
                return true;
        return false;
    }

    bool IsBuried()
    {
        foreach (var sand in World.actualWorld?.All<SandSurface>() ?? [])
            if (sand is { IsDestroyed: false, sceneObject.IsActive: true })
                foreach (var place in footprint.Corners)
                    if (sand.HeightAt(place) > Trace)
                        return true;
        return false;
    }
}
