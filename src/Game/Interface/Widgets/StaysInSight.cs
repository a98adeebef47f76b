using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Slides on its canvas in the world to where all of it is seen between the player's counters and buttons. Its
/// tip goes on pointing at what it belongs to, and it leaves the screen together with that. A card without a tip would
/// seem to belong to another thing if it went far, so it is hidden there.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class StaysInSight : Component
{
    const float SecondsToSlide = 0.12f;
    const float SecondsToFade = 0.15f;

    /// <summary>Canvas units that a card without a tip may leave between itself and its place: about a metre.</summary>
    const float Far = 100;

    /// <summary>By then it is as large as its text.</summary>
    const int FramesToSettle = 3;

    /// <summary>Canvas units from a corner to where the tip may be.</summary>
    const float Corner = 44;

    /// <summary>Metres from the hero to a thing for which he has come.</summary>
    const float Near = 6;

    /// <summary>Half the width and height of a head, in metres.</summary>
    static readonly Vector2 headSize = new(0.5f, 0.45f);

    Canvas canvas = null!;
    CanvasGroup group = null!;
    Vector2 speed;
    int unsettled;

    /// <summary>Where the tip is as long as the card is in its place.</summary>
    public Transform? tip;
    public Vector2 pointsTo;

    /// <summary>Metres from the canvas to the middle of the speaker's head, which the card never covers.</summary>
    public Vector3? head;

    /// <summary>Only while the hero is near: what far things tell would crowd round the counters.</summary>
    public bool isForWhoComes;

    RectTransform Rect => (RectTransform)transform;

    bool IsHeroNear =>
        AlwaysSeen.All is [.., var hero] && Vector3.Distance(hero.transform.Position, canvas.transform.Position) < Near;

    Rect Head => head is { } way ? FreeScreen.AreaOf(canvas.transform.Position + way, headSize) : default;

    /// <summary>What a thing tells about itself, as large as its canvas.</summary>
    public static SceneObject Told(params ReadOnlySpan<EngineObject> parts) =>
        Ui.Object("Told", Anchor.Fill, default, default, [new StaysInSight { isForWhoComes = true }, .. parts]);

    protected override void OnCreate()
    {
        canvas = GetInParents<Canvas>()!;
        group = sceneObject.EnsureComponent<CanvasGroup>();
    }

    protected override void OnEnable() => unsettled = FramesToSettle;

    protected override void LateUpdate()
    {
        // Grown from nothing each time it comes.
        if (transform.LocalScale.X == 0)
        {
            unsettled = FramesToSettle;
            return;
        }
        var seen = Camera.Main!.WorldToScreen(canvas.transform.Position);
        var home = new Vector2(seen.X, seen.Y);
        if (canvas.PointUnder(home) is not { } middle || canvas.PointUnder(home + Vector2.One) is not { } next)
            return;
        var unit = next - middle;
        var size = Rect.Size / unit;
        var place = new Rect(home.X - size.X / 2, home.Y - size.Y / 2, size.X, size.Y);
        bool isGone = !FreeScreen.Window.Meets(place) && !FreeScreen.Window.Meets(Head);
        bool staysHome = isGone || isForWhoComes && !IsHeroNear;
        var aside = staysHome ? default : (FreeScreen.FindRoom(home, size, Head) - home) * unit;
        aside = unsettled-- > 0
            ? aside
            : Smooth.Damp(Rect.anchoredPosition, aside, ref speed, SecondsToSlide, GameTime.deltaTime);
        if (!staysHome)
            aside = (FreeScreen.KeepInside(home + aside / unit, size) - home) * unit;
        Rect.anchoredPosition = aside;
        tip?.LocalPosition = new Vector3(AtEdge(pointsTo - aside, Rect.Size / 2), 0);
        if (tip is null)
            Show(Vector2.Distance(aside, Vector2.Clamp(aside, -Rect.Size / 2, Rect.Size / 2)) < Far);
    }

    void Show(bool isShown)
    {
        group.alpha = Math.Clamp(group.alpha + (isShown ? 1 : -1) * GameTime.deltaTime / SecondsToFade, 0, 1);
        group.interactable = group.blocksTouches = isShown;
    }

    static Vector2 AtEdge(Vector2 point, Vector2 half)
    {
        var nearest = Vector2.Clamp(point, -half, half);
        float side = MathF.Abs(nearest.Y) < half.Y ? half.X : MathF.Max(0, half.X - Corner);
        return nearest with { X = Math.Clamp(nearest.X, -side, side) };
    }
}
