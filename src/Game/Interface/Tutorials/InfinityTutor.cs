using System;
using System.Numerics;
using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>A hand that draws a lying eight: drag to walk.</summary>
public sealed class InfinityTutor : Tutor
{
    const float Speed = 2 / Canvas.Scale;

    static readonly Vector2 rest = new(52.2f, -56.5f);

    /// <summary>In metres, from where the hand begins.</summary>
    static readonly Vector3[] eight =
        [default, new(0.35f, 0.35f, 0), new(0, 0.6f, 0), new(-0.9f, 0, 0), new(-1.25f, 0.35f, 0),
            new(-0.9f, 0.6f, 0), default];

    public required RectTransform infinityCursor;

    protected override RectTransform Cursor => infinityCursor;

    public void InfinityCursor()
    {
        Appear();
        var start = infinityCursor.LocalPosition;
        infinityCursor.MoveAlong(Array.ConvertAll(eight, point => start + point / Canvas.Scale), Speed);
    }

    public override void Hide()
    {
        base.Hide();
        FadeOut();
    }

    protected override void StopMotion()
    {
        base.StopMotion();
        infinityCursor.anchoredPosition = rest;
    }
}
