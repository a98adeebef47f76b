using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Holds a price board below the hero's feet, facing the camera and always the same size on the screen. A
/// board that isn't meant for the hero hangs at its own building.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class HangsBeforeHero : Listed<HangsBeforeHero>
{
    /// <summary>Canvas units left free below the hero's feet and between two boards.</summary>
    const float Gap = 20;

    /// <summary>Scale of a signboard, compared with the interface on the screen.</summary>
    const float BoardScale = 1.05f;

    const float SecondsToCome = 0.3f;

    /// <summary>How far the board has come from its thing to the hero, from 0 to 1.</summary>
    float come;

    /// <summary>Canvas units that the board hangs beside the hero's feet.</summary>
    float aside;

    float speedAside;

    /// <summary>The part of the board that is scaled to keep its size on the screen.</summary>
    public required Transform board;

    /// <summary>Whether the board follows the hero. Null means always.</summary>
    public Func<bool>? isForHero;

    /// <summary>Whether the hero has the board in front of him, rather than at its building.</summary>
    public bool IsHeld => isForHero?.Invoke() != false;

    Transform Hero => field ??= DiNodeExternal.Get<PlayerRoot>()!.transform;
    static Camera Eye => CameraHandler.GetInstance().mainCamera;

    /// <summary>The place where the player pays.</summary>
    Vector3 Place => transform.Parent!.Position;

    protected override void OnEnable()
    {
        base.OnEnable();
        come = IsHeld ? 1 : 0;
        aside = 0;
        speedAside = 0;
        Hang();
    }

    protected override void LateUpdate()
    {
        come = Math.Clamp(come + (IsHeld ? 1 : -1) * GameTime.deltaTime / SecondsToCome, 0, 1);
        aside = Smooth.Damp(aside, FindSide() * (Signboard.Width * BoardScale + Gap) / 2, ref speedAside,
            SecondsToCome / 2,
            GameTime.deltaTime);
        Hang();
    }

    /// <summary>Returns the side on which the board hangs: −1 for left, 1 for right, 0 for the middle. When the hero
    /// has two boards in front of him, each hangs on the side of its own building.</summary>
    int FindSide()
    {
        if (IsHeld)
            foreach (var other in All)
                if (other != this && other.IsHeld)
                    return Place.X < other.Place.X ? -1 : 1;
        return 0;
    }

    void Hang()
    {
        var eye = Eye;
        var unit = Canvas.PixelsPerUnit;
        var feet = Vector3.Lerp(Place, Hero.Position, come * come * (3 - 2 * come));
        var seen = eye.WorldToScreen(feet) + new Vector3(aside, -Gap, 0) * unit;
        transform.Position = eye.ScreenToWorld(seen);
        transform.Rotation = eye.transform.Rotation;
        float metres = Vector3.Distance(transform.Position, eye.ScreenToWorld(seen + new Vector3(unit, 0, 0)));
        board.LocalScale = new Vector3(BoardScale * metres / Canvas.Scale);
    }
}
