using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Where two cards in the world would meet, only the one nearer to where the camera looks is seen, and first
/// of all the price that the hero has before him. What he has left behind doesn't cover him either, and is only seen
/// whole. While the camera shows something else his price waits.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class GivesWay : Listed<GivesWay>
{
    const float SecondsToFade = 0.15f;

    /// <summary>What the hero covers, in metres: his feet may touch a card.</summary>
    const float Shoulder = 0.4f;
    const float Knee = 0.4f;
    const float Head = 1.7f;

    /// <summary>What is so many metres from where the camera looks is what it shows.</summary>
    const float Shown = 4;

    Transform hero = null!;
    HangsBeforeHero? sign;

    /// <summary>Of the whole canvas.</summary>
    public required CanvasGroup group;

    static Camera Eye => CameraHandler.GetInstance().mainCamera;

    bool IsFirst => sign is { IsHeld: true } && !CameraHandler.IsAway;
    float Away => IsFirst ? 0 : Vector3.Distance(transform.Position, Eye.GetCameraCenterFloorPoint(0));

    /// <summary>Signboards are as long as what stands on them.</summary>
    Rect Area => Ui.AreaOnScreen((RectTransform)(GetInChildren<VerticalLayout>()?.transform ?? transform));

    protected override void OnCreate() =>
        (hero, sign) = (DiNodeExternal.Get<PlayerRoot>()!.transform, Get<HangsBeforeHero>());

    protected override void OnEnable()
    {
        base.OnEnable();
        group.alpha = 1;
    }

    protected override void LateUpdate()
    {
        bool isSeen = IsFirst || !MustGiveWay();
        group.alpha = Math.Clamp(group.alpha + (isSeen ? 1 : -1) * GameTime.deltaTime / SecondsToFade, 0, 1);
        group.interactable = group.blocksTouches = isSeen;
    }

    bool MustGiveWay()
    {
        // He has it with him, but the camera is away.
        if (sign is { IsHeld: true }
            && Vector3.Distance(transform.Parent!.Position, Eye.GetCameraCenterFloorPoint(0)) > Shown)
            return true;
        var area = Area;
        var away = Away;
        if (sign is { IsHeld: false } && (!IsWhole(area) || area.Meets(HeroOnScreen())))
            return true;
        foreach (var other in All)
            if (other != this && other.group.interactable && other.Away < away && area.Meets(other.Area))
                return true;
        return false;
    }

    static bool IsWhole(Rect area) =>
        area.X >= 0 && area.Y >= 0 && area.Max.X <= Screen.Width && area.Max.Y <= Screen.Height;

    Rect HeroOnScreen()
    {
        var aside = Shoulder * Eye.transform.Right;
        var up = Vector3.UnitY;
        var from = Eye.WorldToScreen(hero.Position - aside + Knee * up);
        var to = Eye.WorldToScreen(hero.Position + aside + Head * up);
        return new Rect(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }
}
