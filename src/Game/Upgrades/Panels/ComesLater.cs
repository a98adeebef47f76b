using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Marks a place where a building comes later in the story. When the hero stops there, or the camera shows the
/// place to the player, a message names the building and says "Later". While sand covers most of the place, nothing is
/// said, because the player can't see it.</summary>
public sealed class ComesLater : Component
{
    const float SecondsBetweenChecks = 0.17f;

    /// <summary>Sand up to this depth, in metres, counts as cleared.</summary>
    const float ClearedDepth = 0.12f;

    /// <summary>Metres between the place and open ground within which the camera shows both.</summary>
    const float ShownRadius = 4;

    bool isTold;

    public required UpgradePanel panel;
    public required Footprint footprint;

    bool IsClosed => panel is { IsInit: true, CurrentLevel: 0, LevelInfoAdd: 0, IsEnableCollider: false };

    bool IsShown => CameraStaticService.Shown is { } shown && (shown == transform
        || CameraStaticService.ShowsGround && Vector3.Distance(shown.Position, transform.Position) < ShownRadius);

    protected override void Update()
    {
        if (!TimeStaticService.Every(SecondsBetweenChecks) || !DiNodeExternal.TryGet(out PlayerRoot? hero))
            return;
        bool isShown = IsShown;
        if (!IsClosed || !isShown && !footprint.Covers(hero.transform.Position))
            isTold = false;
        else if (!isTold && (isShown ? NotYet.IsFree : NotYet.CanTell(hero)) && !IsBuried())
        {
            var key = panel.Settings.labelLocalizationKey;
            var name = panel.CurrentLevelInfo!.labelName;
            string what = LocalizationConfig.GetLocalizationFromKey(key, name);
            string later = LocalizationConfig.GetLocalizationFromKey("site_later", "Later");
            NotYet.Tell((isShown ? transform : hero.transform).Position, what, later, panel.GetCurrentLevelIcon());
            isTold = true;
        }
    }

    /// <summary>Whether sand covers more than half of the place.</summary>
    bool IsBuried() => Array.FindAll(footprint.Corners, IsUnderSand).Length > 2;

    static bool IsUnderSand(Vector3 place) => Array.Exists(World.actualWorld?.All<SandSurface>() ?? [],
        sand => sand is { IsDestroyed: false, sceneObject.IsActive: true } && sand.HeightAt(place) > ClearedDepth);
}
