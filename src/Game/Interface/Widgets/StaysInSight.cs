using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Moves a card on its canvas in the world so that no counter or button covers it. The card's tip keeps
/// pointing at the thing it belongs to, and the card stays whole until it fades away together with that thing. It is
/// hidden rather than moved far, because it would seem to belong to something else.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class StaysInSight : Component
{
    const float SlideSeconds = 0.12f;
    const float FadeSeconds = 0.15f;

    /// <summary>Frames until a new card has the size of its text.</summary>
    const int FramesToSettle = 3;

    /// <summary>Canvas units at each corner of a card where the tip can't be.</summary>
    const float Corner = 44;

    /// <summary>Canvas units, about three metres, between a card and its thing within which the card stays where it has
    /// appeared. Nobody can read a card that jumps. From farther away, it returns as soon as there is room.</summary>
    const float Beside = 300;

    /// <summary>Metres within which the hero counts as having come to a thing.</summary>
    const float NearMetres = 6;

    Canvas Canvas => field ??= GetInParents<Canvas>()!;
    CanvasGroup Group => field ??= sceneObject.EnsureComponent<CanvasGroup>();
    OverHero? notice;
    Vector2 speed;
    int unsettled;

    /// <summary>Canvas units from the card's place to where it has found room.</summary>
    Vector2 found;

    /// <summary>The part of the card that points at its thing, or null if it has none.</summary>
    public Transform? tip;
    /// <summary>Position of the tip while the card is in its place.</summary>
    public Vector2 pointsTo;

    /// <summary>Metres from the canvas to the middle of the thing to which the card belongs, such as the speaker's
    /// head. The card never covers it.</summary>
    public Vector3? thing;

    /// <summary>Half the width and height of that thing, in metres. The default fits a head.</summary>
    public Vector2 halfThing = new(0.5f, 0.45f);

    /// <summary>Canvas units that may lie between the card and its thing, or between the card and its place if it has
    /// no thing. The default is about a metre. With 0, the card never moves. It is hidden while something is in its
    /// way, but not from a player who is shown the place.</summary>
    public float farthest = 100;

    /// <summary>Whether the card waits until there is room over its thing or beside it. Below somebody, it would seem
    /// to lie at his feet.</summary>
    public bool isNeverBelow;

    /// <summary>Whether the card can be where the lists are while news hides them. It has to go when they come back, so
    /// nothing on it may be a button.</summary>
    public bool takesListsPlace;

    /// <summary>Moves the card only while the hero is near. Cards of far things would crowd around the
    /// counters.</summary>
    public bool movesOnlyNearHero;

    /// <summary>True while the player can see the whole card.</summary>
    public bool IsInSight => Group.alpha == 1;

    RectTransform Rect => (RectTransform)transform;

    bool IsHeroNear =>
        AlwaysSeen.All is [.., var hero]
            && Vector3.Distance(hero.transform.Position, Canvas.transform.Position) < NearMetres;

    Rect Thing => thing is { } offset ? FreeScreen.AreaOf(Canvas.transform.Position + offset, halfThing) : default;

    /// <summary>Composes a card on which a thing tells about itself, as large as its canvas.</summary>
    public static SceneObject Told(params ReadOnlySpan<EngineObject> parts) =>
        Ui.Object("Told", Anchor.Fill, default, default, [new StaysInSight { movesOnlyNearHero = true }, .. parts]);

    /// <summary>Composes a card like <see cref="Told"/> that never moves aside, because it would seem to belong to the
    /// neighbour. It is hidden while it would lie over the hero.</summary>
    public static SceneObject ToldHere(params ReadOnlySpan<EngineObject> parts)
    {
        var card = Told(parts);
        card.Get<StaysInSight>()!.farthest = 0;
        return card;
    }

    protected override void OnCreate() => notice = Get<OverHero>() is { isNotice: true } overHero ? overHero : null;

    protected override void OnEnable() => (unsettled, found) = (FramesToSettle, default);

    protected override void LateUpdate()
    {
        // A card that appears grows from nothing, and its size is known only afterwards.
        if (transform.LocalScale.X == 0 || !Canvas.Enabled)
        {
            unsettled = FramesToSettle;
            return;
        }
        var seen = Camera.Main!.WorldToScreen(Canvas.transform.Position);
        var home = new Vector2(seen.X, seen.Y);
        if (Canvas.PointUnder(home) is not { } middle || Canvas.PointUnder(home + Vector2.One) is not { } next)
            return;
        var unit = next - middle;
        var size = Rect.Size / unit;
        var place = AreaAt(home, size);
        bool isGone = !FreeScreen.Window.Meets(place) && !FreeScreen.Window.Meets(Thing);
        bool staysHome = isGone && Group.alpha == 0 || movesOnlyNearHero && !IsHeroNear
            || farthest == 0 && Spotlight.IsWatching;
        float lowest = isNeverBelow ? Thing.Y - size.Y / 2 : 0;
        var now = home + found / unit;
        bool stays = !staysHome && unsettled <= 0 && IsBeside(now, size / 2, home, Beside / unit.X);
        var others = notice?.Others;
        var area = AreaAt(now, size);
        Vector2? room = home;
        if (stays && FreeScreen.HasRoomFor(now, size) && !area.Meets(Thing) && others?.Exists(area.Meets) != true)
            room = now;
        else if (!staysHome)
            room = FreeScreen.FindRoom(home, size, others is null ? [Thing] : [Thing, .. others],
                farthest / unit.X, lowest, takesListsPlace);
        if (room is { } free)
            found = (free - home) * unit;
        // A card that finds no room fades away where it is, and comes back there.
        var aside = room is null ? Rect.anchoredPosition : found;
        aside = unsettled-- > 0
            ? aside
            : Smooth.Damp(Rect.anchoredPosition, aside, ref speed, SlideSeconds, GameTime.deltaTime);
        if (!staysHome)
            aside = (FreeScreen.KeepInside(home + aside / unit, size) - home) * unit;
        Rect.anchoredPosition = aside;
        tip?.LocalPosition = new Vector3(AtEdge(pointsTo - aside, Rect.Size / 2), 0);
        // A new card without room is never seen.
        Group.Fade(!isGone && room is not null, unsettled >= 0 ? 1 : GameTime.deltaTime / FadeSeconds);
    }

    static Rect AreaAt(Vector2 middle, Vector2 size) =>
        new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);

    /// <summary>Returns whether a card is near its thing. A notice without one only has to be near its home.</summary>
    bool IsBeside(Vector2 middle, Vector2 half, Vector2 home, float most)
    {
        if (thing is null && notice is null)
            return false;
        var centre = thing is null ? home : Thing.Centre;
        return Vector2.Distance(centre, Vector2.Clamp(centre, middle - half, middle + half)) < most;
    }

    static Vector2 AtEdge(Vector2 point, Vector2 half)
    {
        var nearest = Vector2.Clamp(point, -half, half);
        float side = MathF.Abs(nearest.Y) < half.Y ? half.X : MathF.Max(0, half.X - Corner);
        return nearest with { X = Math.Clamp(nearest.X, -side, side) };
    }
}
