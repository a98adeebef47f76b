using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Scenery;

/// <summary>Small things scattered over the ground, so that no corner is bare.</summary>
public static class Strewn
{
    const string Name = "Strewn";

    /// <summary>Step from one thing to the next, as a share of the area's width. Together with <see cref="Along"/> it
    /// spreads any number of things evenly.</summary>
    const float Across = 0.7549f;

    /// <summary>Step from one thing to the next, as a share of the area's depth.</summary>
    const float Along = 0.5698f;

    const float TurnDegrees = 137.5f;

    public static SceneObject Over(float fromX, float fromZ, float toX, float toZ, int count, params string[] models)
    {
        var all = new SceneObject(Name);
        for (int i = 0; i < count; i++)
            all.Add(Prop.Plain(models[i % models.Length], fromX + (toX - fromX) * (i * Across % 1),
                fromZ + (toZ - fromZ) * (i * Along % 1), yaw: i * TurnDegrees));
        return all;
    }

    public static bool Holds(MeshView thing) => thing.transform.Parent?.sceneObject.name == Name;

    /// <summary>Removes scattered things from the points that are taken, everywhere below this object.</summary>
    public static SceneObject Without(this SceneObject place, Func<Vector3, bool> isTaken)
    {
        foreach (var all in place.GetAllInChildren<Transform>(includeInactive: true))
            if (all.sceneObject.name == Name)
                foreach (var one in all.Children.ToArray())
                    if (isTaken(one.Position))
                        one.sceneObject.Destroy();
        return place;
    }
}
