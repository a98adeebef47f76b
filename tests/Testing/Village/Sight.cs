using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Testing;

/// <summary>Measures how much of a thing the hero hides from the camera.</summary>
static class Sight
{
    /// <summary>Largest share of a thing that the hero may hide without taking its place in the picture.</summary>
    public const float LittleShare = 0.08f;

    static readonly Vector3 halfPerson = new(0.45f, 0, 0.2f);
    static readonly Vector3 personsTop = new(0, 1.95f, 0);

    /// <summary>Returns the box around a person who stands at this place.</summary>
    public static Bounds Person(Vector3 feet) => Bounds.Between(feet - halfPerson, feet + halfPerson + personsTop);

    /// <summary>Returns the share of the thing's outline, from 0 to 1, that lies behind a hero at this place.</summary>
    public static float ShareBehindHero(Bounds thing, Vector3 hero)
    {
        var (all, man) = (Outline(thing), Outline(Person(hero)));
        var hidden = Vector2.Min(all.Max, man.Max) - Vector2.Max(all.Min, man.Min);
        if (hidden.X < 0 || hidden.Y < 0 || thing.Center.Z < hero.Z)
            return 0;
        return hidden.X * hidden.Y / (all.Size.X * all.Size.Y);
    }

    /// <summary>Returns the part of the screen, in pixels, on which the box is seen.</summary>
    public static Rect Outline(Bounds box)
    {
        var seen = Bounds.Around(Array.ConvertAll(box.BoundsCorners(), Camera.Main!.WorldToScreen));
        return new Rect(seen.Min.X, seen.Min.Y, seen.Size.X, seen.Size.Y);
    }
}
