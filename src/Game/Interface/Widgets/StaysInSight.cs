using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Moves a card on its canvas in the world so that no counter or button covers it. The card's tip keeps
/// pointing at the thing it belongs to, and the card leaves the screen together with that thing. A card without a tip
/// is hidden rather than moved far, because it would seem to belong to something else.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class StaysInSight : Component
{
    const float SlideSeconds = 0.12f;
    const float FadeSeconds = 0.15f;

    /// <summary>Canvas units that a card without a tip may be away from its place: about a metre.</summary>
    const float FarthestWithoutTip = 100;

    /// <summary>Frames until a new card has the size of its text.</summary>
    const int FramesToSettle = 3;

    /// <summary>Canvas units at each corner of a card where the tip can't be.</summary>
    const float Corner = 44;

    /// <summary>Metres within which the hero counts as having come to a thing.</summary>
    const float NearMetres = 6;

    /// <summary>Half the width and height of a head, in metres.</summary>
    static readonly Vector2 headSize = new(0.5f, 0.45f);

    Canvas canvas => field ??= GetInParents<Canvas>()!;
    CanvasGroup group => field ??= sceneObject.EnsureComponent<CanvasGroup>();
    Vector2 speed;
    int unsettled;

    /// <summary>The part of the card that points at its thing, or null if it has none.</summary>
    public Transform? tip;
    /// <summary>Position of the tip while the card is in its place.</summary>
    public Vector2 pointsTo;

    /// <summary>Metres from the canvas to the middle of the speaker's head, which the card never covers.</summary>
    public Vector3? head;

    /// <summary>Moves the card only while the hero is near. Cards of far things would crowd around the
    /// counters.</summary>
    public bool movesOnlyNearHero;

    RectTransform Rect => (RectTransform)transform;

    bool IsHeroNear =>
        AlwaysSeen.All is [.., var hero]
            && Vector3.Distance(hero.transform.Position, canvas.transform.Position) < NearMetres;

    Rect Head => head is { } way ? FreeScreen.AreaOf(canvas.transform.Position + way, headSize) : default;

    /// <summary>Composes a card on which a thing tells about itself, as large as its canvas.</summary>
    public static SceneObject Told(params ReadOnlySpan<EngineObject> parts) =>
        Ui.Object("Told", Anchor.Fill, default, default, [new StaysInSight { movesOnlyNearHero = true }, .. parts]);

    protected override void OnEnable() => unsettled = FramesToSettle;

    protected override void LateUpdate()
    {
        // A card that appears grows from nothing, and its size is known only afterwards.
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
        bool staysHome = isGone || movesOnlyNearHero && !IsHeroNear;
        var aside = staysHome ? default : (FreeScreen.FindRoom(home, size, Head) - home) * unit;
        aside = unsettled-- > 0
            ? aside
            : Smooth.Damp(Rect.anchoredPosition, aside, ref speed, SlideSeconds, GameTime.deltaTime);
        if (!staysHome)
            aside = (FreeScreen.KeepInside(home + aside / unit, size) - home) * unit;
        Rect.anchoredPosition = aside;
        tip?.LocalPosition = new Vector3(AtEdge(pointsTo - aside, Rect.Size / 2), 0);
        if (tip is null)
            Show(Vector2.Distance(aside, Vector2.Clamp(aside, -Rect.Size / 2, Rect.Size / 2)) < FarthestWithoutTip);
    }

    void Show(bool isShown)
    {
        group.alpha = Math.Clamp(group.alpha + (isShown ? 1 : -1) * GameTime.deltaTime / FadeSeconds, 0, 1);
        group.interactable = group.blocksTouches = isShown;
    }

    static Vector2 AtEdge(Vector2 point, Vector2 half)
    {
        var nearest = Vector2.Clamp(point, -half, half);
        float side = MathF.Abs(nearest.Y) < half.Y ? half.X : MathF.Max(0, half.X - Corner);
        return nearest with { X = Math.Clamp(nearest.X, -side, side) };
    }
}
