using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Finds places on the screen that aren't covered by the counters, cards and buttons along its edges.
/// Positions and sizes are in pixels.</summary>
public static class FreeScreen
{
    /// <summary>Canvas units that stay free around a card.</summary>
    const float Edge = 10;
    /// <summary>Canvas units between the heights at which a free place is looked for.</summary>
    const float Step = 12;

    /// <summary>Seconds in which the lists at the edges appear again after news.</summary>
    const float SecondsAfterNews = 0.25f;

    /// <summary>Half the width and height of a thing such as a cob or a coin, in metres.</summary>
    static readonly Vector2 smallThing = new(0.25f);

    /// <summary>The counters, cards and buttons along the edges of the screen.</summary>
    static readonly List<Rect> taken = [];

    /// <summary>Areas that no card in the world may cover, such as those of price boards and of the hero.</summary>
    static readonly List<Rect> keptClear = [];
    static int frame;

    /// <summary>How many of the areas that are taken stay so while the ribbon with news is in the place of the
    /// lists.</summary>
    static int kept;
    static double keptUntil;

    /// <summary>Whether the ribbon is there, or was a moment ago.</summary>
    static bool isKept;

    /// <summary>How many of the areas that are taken don't count in the current search.</summary>
    static int ignored;

    static FreeScreen() => ProcessState.OnReset(static () => (frame, kept, keptUntil) = (-1, 0, 0));

    /// <summary>The whole screen.</summary>
    public static Rect Window => new(0, 0, Screen.Width, Screen.Height);

    /// <summary>Returns true if a place in the world is on the screen and no counter, card or button covers
    /// it.</summary>
    public static bool Shows(Vector3 place) =>
        Camera.Main!.WorldToScreen(place) is { Z: > 0 } pixel && IsFree(new Vector2(pixel.X, pixel.Y), default);

    /// <summary>Returns true if the whole box is visible: below the ribbon with good news, and not covered by a
    /// counter, card or button.</summary>
    public static bool ShowsAll(Bounds box)
    {
        Look();
        var corners = Array.ConvertAll(box.BoundsCorners(), Camera.Main!.WorldToScreen);
        if (Array.Exists(corners, static corner => corner.Z <= 0))
            return false;
        var outline = Bounds.Around(corners);
        return IsFree(Between(outline.Min, outline.Max), UIRibbon.RoomBelow);
    }

    /// <summary>Returns true if the whole area is on the screen and not covered by a counter, card or button.</summary>
    public static bool ShowsAll(Rect area)
    {
        Look();
        return IsFree(area, Window);
    }

    /// <summary>Returns true if a small thing at a place in the world can be seen: no price board hangs there either,
    /// and the hero doesn't stand before it. Where there is no camera, nothing is hidden.</summary>
    public static bool ShowsSmallThing(Vector3 place)
    {
        if (Camera.Main is null)
            return true;
        var area = AreaOf(place, smallThing);
        return IsFree(area.Centre, area.Size);
    }

    /// <summary>Returns true if a card can stay where it is. A counter that swells for a moment may overlap its edge a
    /// little.</summary>
    public static bool HasRoomFor(Vector2 middle, Vector2 size) =>
        IsOnScreen(middle, size) && FindCover(middle, size, 2 * Edge * Canvas.PixelsPerUnit) is null;

    /// <summary>Returns where to put the middle of a card: as close as possible to its <paramref name="home"/>, without
    /// covering the hero, a price board or one of the <paramref name="things"/>. The first of these is what the card
    /// belongs to, such as the speaker's head. Returns null if there is no room within <paramref name="farthest"/>
    /// pixels of that thing, or of the home of a card without one. A card that may go anywhere stays at home then. The
    /// card's middle is never below <paramref name="lowest"/>. With <paramref name="takesListsPlace"/>, a card that has
    /// no other room gets that of the lists while the ribbon with news hides them.</summary>
    public static Vector2? FindRoom(Vector2 home, Vector2 size, ReadOnlySpan<Rect> things, float farthest, float lowest,
        bool takesListsPlace)
    {
        Look();
        keptClear.AddRange(things);
        var thing = things[0];
        var near = thing == default ? home : thing.Centre;
        var room = FindNearest(home, size, near, farthest, lowest);
        if (room is null && takesListsPlace && isKept)
        {
            ignored = kept;
            room = FindNearest(home, size, near, farthest, lowest);
            ignored = 0;
        }
        keptClear.RemoveRange(keptClear.Count - things.Length, things.Length);
        return room ?? (float.IsInfinity(farthest) ? home : null);
    }

    /// <summary>Moves the middle of a card so that no part of the card lies beyond the edges of the window.</summary>
    public static Vector2 KeepInside(Vector2 middle, Vector2 size) =>
        Vector2.Max(size / 2, Vector2.Min(middle, Window.Size - size / 2));

    /// <summary>Returns where a thing in the world is seen. Its middle and half its size are given in metres.</summary>
    public static Rect AreaOf(Vector3 middle, Vector2 half)
    {
        var eye = Camera.Main!;
        var at = eye.WorldToScreen(middle);
        half *= eye.WorldToScreen(middle + eye.transform.Right).X - at.X;
        return new Rect(at.X - half.X, at.Y - half.Y, 2 * half.X, 2 * half.Y);
    }

    static Vector2? FindNearest(Vector2 middle, Vector2 size, Vector2 thing, float farthest, float lowest)
    {
        if (IsFree(middle, size))
            return middle;
        Vector2? best = null;
        var least = float.MaxValue;
        float step = Step * Canvas.PixelsPerUnit;
        // Farther from its home than this, the card isn't near enough to its thing.
        var most = new Vector2(farthest) + size / 2 + Vector2.Abs(thing - middle);
        for (float away = 0; away < least && away < most.Y && away < Screen.Height; away += step)
            foreach (float height in (ReadOnlySpan<float>)[middle.Y + away, middle.Y - away])
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                    if (height >= lowest
                        && Slide(middle with { Y = height }, size, side, MathF.Min(least, most.X)) is { } free
                        && Vector2.Distance(free, middle) is var distance && distance < least
                        && Vector2.Distance(thing, Vector2.Clamp(thing, free - size / 2, free + size / 2)) < farthest)
                    {
                        best = free;
                        least = distance;
                    }
        return best;
    }

    static bool IsFree(Rect area, Rect room) =>
        room.Contains(area.Min) && room.Contains(area.Max) && !taken.Exists(area.Meets);

    static bool IsFree(Vector2 middle, Vector2 size) => IsOnScreen(middle, size) && FindCover(middle, size) is null;

    /// <summary>Moves a card to one side until nothing is in the way. Returns null if it would leave the screen, or
    /// move farther than <paramref name="most"/>.</summary>
    static Vector2? Slide(Vector2 start, Vector2 size, int side, float most)
    {
        float edge = Edge * Canvas.PixelsPerUnit;
        float least = size.X / 2 + edge;
        var middle = start with { X = side > 0 ? MathF.Max(start.X, least) : MathF.Min(start.X, Screen.Width - least) };
        while (IsOnScreen(middle, size) && MathF.Abs(middle.X - start.X) <= most)
        {
            if (FindCover(middle, size) is not { } cover)
                return middle;
            middle.X = side > 0 ? cover.Max.X + least + 1 : cover.X - least - 1;
        }
        return null;
    }

    static bool IsOnScreen(Vector2 middle, Vector2 size)
    {
        var room = size / 2 + new Vector2(Edge * Canvas.PixelsPerUnit);
        return middle.X >= room.X && middle.Y >= room.Y && middle.X <= Screen.Width - room.X
            && middle.Y <= Screen.Height - room.Y;
    }

    /// <summary>Returns something that a card would cover, or null. Counters may overlap its surroundings by
    /// <paramref name="swelling"/> pixels.</summary>
    static Rect? FindCover(Vector2 middle, Vector2 size, float swelling = 0)
    {
        Look();
        var room = size / 2 + new Vector2(Edge * Canvas.PixelsPerUnit);
        for (int i = ignored; i < taken.Count; i++)
            if (Meet(taken[i], swelling))
                return taken[i];
        if (size == default)
            return null;
        foreach (var one in keptClear)
            if (Meet(one))
                return one;
        return null;

        bool Meet(Rect one, float less = 0) =>
            middle.X + room.X - less > one.X && middle.X - room.X + less < one.Max.X
                && middle.Y + room.Y - less > one.Y && middle.Y - room.Y + less < one.Max.Y;
    }

    /// <summary>Collects what covers the screen, once a frame. What is in the middle of the screen doesn't count: it
    /// comes and goes, and cards would jump out of its way. For the same reason, lists that make room for the ribbon
    /// with news keep their place while the player sees the hero.</summary>
    static void Look()
    {
        if (frame == GameTime.frameCount)
            return;
        frame = GameTime.frameCount;
        if (UIRibbon.TakesListsPlace)
            keptUntil = GameTime.time + SecondsAfterNews;
        isKept = GameTime.time < keptUntil && !Spotlight.IsWatching;
        if (!isKept)
            kept = 0;
        taken.RemoveRange(kept, taken.Count - kept);
        keptClear.Clear();
        foreach (var one in KeepsClear.All)
            keptClear.Add(AreaOf(one.transform.Position + new Vector3(0, one.middle, 0), one.half));
        foreach (ref readonly var one in CanvasRunner.Elements)
        {
            if (!one.IsSeen || GivesWayToAll.Owns(one.Graphic!))
                continue;
            Vector3 min = Vector3.Transform(new(one.Area.Min, 0), one.Place);
            Vector3 max = Vector3.Transform(new(one.Area.Max, 0), one.Place);
            if (one.Canvas is { isInWorld: true, order: SignOrder.Price } board)
                keptClear.Add(Between(
                    Camera.Main!.WorldToScreen(board.transform.Point(min)),
                    Camera.Main.WorldToScreen(board.transform.Point(max))));
            if (one.Canvas.isInWorld || one.Canvas.PointUnder(default) is not { } corner)
                continue;
            Vector2 from = (new Vector2(min.X, min.Y) - corner) * Canvas.PixelsPerUnit;
            Vector2 to = (new Vector2(max.X, max.Y) - corner) * Canvas.PixelsPerUnit;
            // Parts of a card take no more room than the card itself.
            if (taken is [.., var card] && card.Contains(from) && card.Contains(to))
                continue;
            if (IsAtEdge(from.X, to.X, Screen.Width) || IsAtEdge(from.Y, to.Y, Screen.Height))
                taken.Add(Between(new(from, 0), new(to, 0)));
        }
        if (!isKept)
            kept = taken.Count;
    }

    static Rect Between(Vector3 from, Vector3 to) => new(from.X, from.Y, to.X - from.X, to.Y - from.Y);

    /// <summary>Returns true for a span that begins in an outer quarter of the screen and ends before the
    /// middle.</summary>
    static bool IsAtEdge(float from, float to, float length) =>
        from < length / 4 && to < length / 2 || to > length * 3 / 4 && from > length / 2;
}
