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
using Dunefall.Game.Player.Movement;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Holds a signboard below the hero's feet, turned to the player and always as large on his screen. What the camera shows while
/// the hero is elsewhere hangs where he would pay, and what he leaves behind stays there.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class HangsBeforeHero : Listed<HangsBeforeHero>
{
    /// <summary>Canvas units that stay free below his feet and between two boards.</summary>
    const float Gap = 20;

    /// <summary>So much larger than what lies on the screen itself.</summary>
    const float Size = 1.05f;

    const float SecondsToCome = 0.2f;

    Transform hero = null!;
    MoveInputController? legs;
    Vector3 feet;
    float grip, aside, speedAside;

    /// <summary>What hangs on the canvas, scaled as a whole.</summary>
    public required Transform board;

    /// <summary>Always, unless set.</summary>
    public Func<bool>? isForHero;

    /// <summary>The hero has it with him.</summary>
    public bool IsHeld => grip > 0;

    static Camera Eye => CameraHandler.GetInstance().mainCamera;

    /// <summary>Where one pays.</summary>
    Vector3 Place => transform.Parent!.Position;

    protected override void OnCreate()
    {
        hero = DiNodeExternal.Get<PlayerRoot>()!.transform;
        legs = hero.GetInChildren<MoveInputController>();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        (feet, grip, aside, speedAside) = isForHero?.Invoke() == false ? (Place, 0, 0, 0) : (hero.Position, 1, 0, 0);
        Hang();
    }

    protected override void LateUpdate()
    {
        Follow();
        aside = Smooth.Damp(aside, FindSide() * (Signboard.Width * Size + Gap) / 2, ref speedAside, SecondsToCome / 2, GameTime.deltaTime);
        Hang();
    }

    /// <summary>Who is led out of what is built round him takes it along.</summary>
    void Follow()
    {
        if (isForHero?.Invoke() == false && !(IsHeld && legs is { IsLed: true }))
        {
            grip = 0;
            return;
        }
        grip = MathF.Min(1, grip + GameTime.deltaTime / SecondsToCome);
        feet = Vector3.Lerp(feet, hero.Position, grip);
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
        var (eye, unit) = (Eye, Canvas.PixelsPerUnit);
        var seen = eye.WorldToScreen(feet) + new Vector3(aside, -Gap, 0) * unit;
        transform.Position = eye.ScreenToWorld(seen);
        transform.Rotation = eye.transform.Rotation;
        float metres = Vector3.Distance(transform.Position, eye.ScreenToWorld(seen + new Vector3(unit, 0, 0)));
        board.LocalScale = new Vector3(Size * metres / Canvas.Scale);
    }
}
