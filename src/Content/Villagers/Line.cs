using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Places;

namespace Dunefall.Content.Villagers;

/// Where villagers wait to be served.
static class Line
{
    const int Places = 5;

    /// The first place, and the way to the next.
    public static SceneObject Of(Vector3 front, float facing, Vector3 step)
    {
        var line = new SceneObject("Line");
        var points = new Transform[Places];
        for (int i = 0; i < Places; i++)
        {
            var place = new SceneObject("Place", front + i * step, facing);
            line.Add(place);
            points[i] = place.transform;
        }
        line.Add(new AgentsQueue { QueuePoints = points });
        return line;
    }
}
