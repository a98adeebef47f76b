using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Shows a hand that draws a figure of eight, to teach the player to walk by dragging.</summary>
public sealed class InfinityTutor : Tutor
{
    /// <summary>Two metres per second, in canvas units.</summary>
    const float Speed = 2 / Canvas.Scale;

    static readonly Vector2 rest = new(52.2f, -56.5f);

    /// <summary>Points of the figure of eight in metres, measured from where the hand begins.</summary>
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
