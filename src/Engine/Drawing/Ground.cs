namespace Dunefall.Engine.Drawing;

/// <summary>The ground of a scene: a square at height 0 around its object. It has soil everywhere, paving along its
/// paths, grass inside green rings, and sand as scenery where the hero doesn't have to dig.</summary>
public sealed class Ground : Listed<Ground>
{
    /// <summary>Metres along each side of the ground.</summary>
    public const float Side = 128;

    /// <summary>Paved paths.</summary>
    public List<Strip> paths = [];

    public Dunes? dunes;

    /// <summary>The space in which the ground can be seen. Things cover the rest, so that it isn't drawn.</summary>
    public Bounds open = new(default, new Vector3(float.PositiveInfinity));

    /// <summary>Ground of the running scene; null in a scene without any.</summary>
    public static Ground? Current => All is [.., var newest] ? newest : null;

    protected override void OnStart()
    {
        foreach (var patch in GroundPatch.All)
            patch.AddTo(this);
    }

    public bool IsPaved(Vector3 place)
    {
        foreach (var path in paths)
            if (path.Distance(new Vector2(place.X, place.Z)) < 0)
                return true;
        return false;
    }
}
