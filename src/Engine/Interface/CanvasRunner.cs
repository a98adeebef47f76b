using System.Runtime.InteropServices;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface;

/// <summary>Lays out all canvases at the end of a frame and lists their elements from the back to the front.</summary>
public static class CanvasRunner
{
    /// <summary>Added to the rank of a canvas in the world, so that it lies
    /// behind every canvas on the screen.</summary>
    const long WorldIsBehind = -1L << 40;

    static readonly List<CanvasElement> elements = [];
    static readonly List<long> ranks = [];
    static readonly List<Root> roots = [];

    static CanvasRunner() => ProcessState.OnReset(elements.Clear);

    /// <summary>An outermost canvas. Those of equal rank are sorted from far to near, and then by number.</summary>
    readonly record struct Root(Canvas Canvas, long Rank, float Distance, int Number) : IComparable<Root>
    {
        public int CompareTo(Root other)
        {
            if (Rank != other.Rank)
                return Rank.CompareTo(other.Rank);
            return Distance != other.Distance ? other.Distance.CompareTo(Distance) : Number.CompareTo(other.Number);
        }
    }

    /// <summary>Settings that an element gets from all groups above it.</summary>
    record struct Surroundings(Canvas Canvas, long Rank, float Alpha, bool Interactable, bool BlocksTouches, Clip Clip);

    public static ReadOnlySpan<CanvasElement> Elements => CollectionsMarshal.AsSpan(elements);

    internal static void Layout()
    {
        elements.Clear();
        ranks.Clear();
        CollectRoots();
        foreach (var (canvas, rank, _, _) in roots)
        {
            if (!canvas.isInWorld)
                canvas.FillScreen();
            Walk(canvas.Rect, canvas.Rect.Outer, Matrix4x4.Identity,
                new Surroundings(canvas, rank, 1, true, true, Clip.None));
        }
        // Elements are out of order only if a canvas inside another one has an order of its own.
        if (!IsInOrder(CollectionsMarshal.AsSpan(ranks)))
            CollectionsMarshal.AsSpan(ranks).Sort(CollectionsMarshal.AsSpan(elements));
    }

    /// <summary>Lists the outermost canvases by their order, and those in the world from far to near.</summary>
    static void CollectRoots()
    {
        roots.Clear();
        foreach (var canvas in Canvas.All)
            if (canvas.IsRoot && canvas.IsSeen)
                roots.Add(new Root(canvas, canvas.order + (canvas.isInWorld ? WorldIsBehind : 0),
                    canvas.isInWorld && canvas.Seer is { } seer
                    ? Vector3.Dot(canvas.transform.Position - seer.transform.Position, seer.transform.Forward) : 0,
                    roots.Count));
        roots.Sort();
    }

    static void Walk(RectTransform rect, Rect outer, in Matrix4x4 place, in Surroundings above)
    {
        var around = above;
        var components = rect.sceneObject.Components;
        Mask? mask = null;
        // The first component is the object's rectangle.
        for (int i = 1; i < components.Count; i++)
            if (components[i].IsActiveAndEnabled)
                Settle(components[i], ref around, ref mask);
        var area = rect.AreaIn(outer);
        for (int i = 1; i < components.Count; i++)
            if (components[i].IsActiveAndEnabled)
                Show(components[i], rect, area, place, around);
        if (mask is not null)
            around.Clip = mask.Cut(area, place, around.Clip);
        foreach (var child in rect.Children)
            if (child is RectTransform below && child.sceneObject.IsActive)
            {
                below.FollowAnchors(area);
                // Closed windows wait in their place with a scale of 0.
                if (below.LocalScale is not { X: 0, Y: 0 })
                    Walk(below, area, Pose(below, place), around);
            }
    }

    /// <summary>Applies what a component determines for its object and everything below it. All components are settled
    /// before any is shown, so that their order doesn't matter.</summary>
    static void Settle(Component one, ref Surroundings around, ref Mask? mask)
    {
        switch (one)
        {
            case Label label:
                label.Fit();
                break;
            case CanvasGroup group:
                around.Alpha *= group.alpha;
                around.Interactable &= group.interactable;
                around.BlocksTouches &= group.blocksTouches;
                break;
            case Canvas { overridesOrder: true } canvas when canvas != around.Canvas:
                around.Rank = canvas.order + (around.Canvas.isInWorld ? WorldIsBehind : 0);
                break;
            case Mask found:
                mask ??= found;
                break;
            case LayoutGroup group:
                group.Rebuild();
                break;
        }
    }

    static void Show(Component one, RectTransform rect, Rect area, in Matrix4x4 place, in Surroundings around)
    {
        var graphic = one as Graphic;
        bool stopsTouches = around.BlocksTouches && (graphic?.isTouchTarget ?? one is ITouchable);
        if (!stopsTouches && (graphic is null || around.Alpha <= 0 || graphic.colour.A <= 0))
            return;
        elements.Add(new CanvasElement
        {
            Rect = rect,
            Graphic = graphic,
            Area = area,
            Place = place,
            Canvas = around.Canvas,
            Alpha = around.Alpha,
            Clip = around.Clip,
            StopsTouches = stopsTouches,
            Interactable = around.Interactable,
        });
        // Adding the element's number keeps elements of equal rank in their order.
        ranks.Add((around.Rank << 16) + elements.Count);
    }

    static Matrix4x4 Pose(Transform one, in Matrix4x4 outer)
    {
        var place = outer;
        if (!one.LocalRotation.IsIdentity)
            place = Matrix4x4.CreateFromQuaternion(one.LocalRotation) * place;
        if (one.LocalScale != Vector3.One)
            place = Matrix4x4.CreateScale(one.LocalScale) * place;
        place.Translation = Vector3.Transform(one.LocalPosition, outer);
        return place;
    }

    static bool IsInOrder(ReadOnlySpan<long> numbers)
    {
        for (int i = 1; i < numbers.Length; i++)
            if (numbers[i] < numbers[i - 1])
                return false;
        return true;
    }
}
