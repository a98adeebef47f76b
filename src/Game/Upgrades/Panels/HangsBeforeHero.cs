using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Holds a signboard below the hero's feet, turned to the player and always as large on his screen. While it
/// isn't for the hero it hangs at its own thing, where he would pay.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class HangsBeforeHero : Listed<HangsBeforeHero>
{
    /// <summary>Canvas units that stay free below his feet and between two boards.</summary>
    const float Gap = 20;

    /// <summary>So much larger than what lies on the screen itself.</summary>
    const float Size = 1.05f;

    const float SecondsToCome = 0.3f;

    Transform hero = null!;

    /// <summary>How far the board has come from its thing to the hero, from 0 to 1.</summary>
    float come;

    /// <summary>Canvas units that the board hangs beside the hero's feet.</summary>
    float aside;

    float speedAside;

    /// <summary>What hangs on the canvas, scaled as a whole.</summary>
    public required Transform board;

    /// <summary>Always, unless set.</summary>
    public Func<bool>? isForHero;

    /// <summary>The hero has it with him.</summary>
    public bool IsHeld => isForHero?.Invoke() != false;

    static Camera Eye => CameraHandler.GetInstance().mainCamera;

    /// <summary>Where one pays.</summary>
    Vector3 Place => transform.Parent!.Position;

    protected override void OnCreate() => hero = DiNodeExternal.Get<PlayerRoot>()!.transform;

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
        aside = Smooth.Damp(aside, FindSide() * (Signboard.Width * Size + Gap) / 2, ref speedAside, SecondsToCome / 2,
            GameTime.deltaTime);
        Hang();
    }

    /// <summary>Two that he has with him hang side by side, each on the side of its thing.</summary>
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
        var feet = Vector3.Lerp(Place, hero.Position, come * come * (3 - 2 * come));
        var seen = eye.WorldToScreen(feet) + new Vector3(aside, -Gap, 0) * unit;
        transform.Position = eye.ScreenToWorld(seen);
        transform.Rotation = eye.transform.Rotation;
        float metres = Vector3.Distance(transform.Position, eye.ScreenToWorld(seen + new Vector3(unit, 0, 0)));
        board.LocalScale = new Vector3(Size * metres / Canvas.Scale);
    }
}
