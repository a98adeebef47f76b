using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Fades out a card in the world, such as a price board, while it overlaps a more important one. The board in
/// front of the hero comes first, then the card closest to the middle of the picture. A card that the hero has left
/// behind must also fit on the screen without lying under the counters, and not cover him. While the camera shows
/// something else, the hero's board is hidden.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class GivesWay : Listed<GivesWay>
{
    const float SecondsToFade = 0.15f;

    // The hero's outline in metres, measured from the ground. His feet are left out, so a card may cover them.
    const float HalfWidth = 0.4f;
    const float OutlineBottom = 0.4f;
    const float OutlineTop = 1.7f;

    /// <summary>Metres around the point at which the camera looks. A price board whose place is closer stays visible
    /// while the camera is away from the hero.</summary>
    const float ShownRadius = 4;

    HangsBeforeHero? sign;

    /// <summary>Fades the whole card.</summary>
    public required CanvasGroup group;

    Transform Hero => field ??= DiNodeExternal.Get<PlayerRoot>()!.transform;
    static Camera Eye => CameraHandler.GetInstance().mainCamera;

    bool IsFirst => sign is { IsHeld: true } && !Spotlight.IsWatching;
    float Away => IsFirst ? 0 : Vector3.Distance(transform.Position, Eye.GetCameraCenterFloorPoint(0));

    /// <summary>The card's area on the screen. A signboard is only as long as its lines, so its layout is
    /// measured.</summary>
    Rect Area => Ui.AreaOnScreen((RectTransform)(GetInChildren<VerticalLayout>()?.transform ?? transform));

    protected override void OnCreate() => sign = Get<HangsBeforeHero>();

    protected override void OnEnable()
    {
        base.OnEnable();
        group.alpha = 1;
    }

    protected override void LateUpdate() =>
        group.Fade(IsFirst || !MustGiveWay(), GameTime.deltaTime / SecondsToFade);

    bool MustGiveWay()
    {
        // The hero has the board with him, but the camera shows another place.
        if (sign is { IsHeld: true }
                && Vector3.Distance(transform.Parent!.Position, Eye.GetCameraCenterFloorPoint(0)) > ShownRadius)
            return true;
        var area = Area;
        var away = Away;
        if (sign is { IsHeld: false } && (!FreeScreen.ShowsAll(area) || area.Meets(HeroOnScreen())))
            return true;
        foreach (var other in All)
            if (other != this && other.group.interactable && other.Away < away && area.Meets(other.Area))
                return true;
        return false;
    }

    Rect HeroOnScreen()
    {
        var aside = HalfWidth * Eye.transform.Right;
        var up = Vector3.UnitY;
        var from = Eye.WorldToScreen(Hero.Position - aside + OutlineBottom * up);
        var to = Eye.WorldToScreen(Hero.Position + aside + OutlineTop * up);
        return new Rect(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }
}
