using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Cameras;

/// <summary>Finds the place from which a camera shows something whole, on wide and on upright screens.</summary>
public static class Framing
{
    /// <summary>Metres of room round the thing.</summary>
    const float Margin = 0.3f;

    /// <summary>Returns the nearest place, at least <paramref name="distance"/> metres away, from which a camera turned
    /// by <paramref name="euler"/> degrees sees the whole box within the free part of the screen, given in
    /// pixels.</summary>
    public static Vector3 FindPlace(Camera camera, Vector3 euler, Bounds box, Rect free, float distance)
    {
        var view = Angles.FromEuler(euler);
        var (across, up) = Hold(camera, view, box, free);
        float middle = Vector3.Transform(box.Center, Quaternion.Conjugate(view)).Z;
        float ahead = MathF.Min(middle - distance, MathF.Min(across.Nearest, up.Nearest));
        return Vector3.Transform(new Vector3(across.Middle(ahead), up.Middle(ahead), ahead), view);
    }

    /// <summary>Moves a place for a camera turned by <paramref name="euler"/> degrees, as little as possible, until the
    /// camera sees the whole box on the screen.</summary>
    public static Vector3 MoveToShow(Camera camera, Vector3 euler, Bounds box, Vector3 place)
    {
        var view = Angles.FromEuler(euler);
        var (across, up) = Hold(camera, view, box, new Rect(0, 0, Screen.Width, Screen.Height));
        var at = Vector3.Transform(place, Quaternion.Conjugate(view));
        float ahead = MathF.Min(at.Z, MathF.Min(across.Nearest, up.Nearest));
        return Vector3.Transform(new Vector3(across.Keep(at.X, ahead), up.Keep(at.Y, ahead), ahead), view);
    }

    static (Axis across, Axis up) Hold(Camera camera, Quaternion view, Bounds box, Rect free)
    {
        float high = MathF.Tan(camera.fieldOfView / 2 * Angles.ToRadians);
        var across = new Axis(free.X, free.Max.X, Screen.Width, high * Screen.Aspect);
        var up = new Axis(free.Y, free.Max.Y, Screen.Height, high);
        foreach (var corner in box.Expand(Margin).BoundsCorners())
        {
            var seen = Vector3.Transform(corner, Quaternion.Conjugate(view));
            across.Hold(seen.X, seen.Z);
            up.Hold(seen.Y, seen.Z);
        }
        return (across, up);
    }

    /// <summary>The picture's width or height, bounded by the rays through both edges of the free part. Their slopes
    /// are metres aside for each metre ahead.</summary>
    struct Axis(float from, float to, float length, float half)
    {
        readonly float first = (2 * from / length - 1) * half;
        readonly float last = (2 * to / length - 1) * half;
        float least = float.MinValue;
        float most = float.MaxValue;

        /// <summary>Asks that the point is seen between both rays.</summary>
        public void Hold(float aside, float ahead) =>
            (least, most) = (MathF.Max(least, aside - last * ahead), MathF.Min(most, aside - first * ahead));

        public readonly float Nearest => (most - least) / (last - first);

        public readonly float Middle(float ahead) => (least + last * ahead + most + first * ahead) / 2;

        /// <summary>Returns the allowed place that is closest to the one aside.</summary>
        public readonly float Keep(float aside, float ahead) =>
            MathF.Min(MathF.Max(aside, least + last * ahead), most + first * ahead);
    }
}
