using Dunefall.Content.Scenery;

namespace Dunefall.Content.Journeys;

/// <summary>Scenery that the camps of all journeys have in common.</summary>
static class Camps
{
    /// <summary>Places half-buried things behind the fence south of the camp, from west to east. Each stands <c>y</c>
    /// metres above the sand, or is sunk if that is negative.</summary>
    public static SceneObject Beyond(params ReadOnlySpan<(string model, float y)> things)
    {
        const float west = -6.8f;
        const float apart = 5;
        const float south = -12.8f;
        var all = new SceneObject("Beyond");
        for (int i = 0; i < things.Length; i++)
            all.Add(HalfBuried.Thing(things[i].model, new(west + i * apart, things[i].y, south - i % 2 * 0.8f),
                yaw: 40 + i * 77));
        return all;
    }
}
