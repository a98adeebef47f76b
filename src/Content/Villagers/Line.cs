using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Places;

namespace Dunefall.Content.Villagers;

/// Where villagers wait to be served.
static class Line
{
    const int Places = 5;

    /// So that no head is in another one.
    const float Apart = 1.05f;

    /// The first place, and where the others are from there.
    public static SceneObject Of(Vector3 front, float facing, Vector3 towards)
    {
        var line = new SceneObject("Line");
        var points = new Transform[Places];
        for (int i = 0; i < Places; i++)
        {
            var place = new SceneObject("Place", front + i * Apart * towards, facing);
            line.Add(place);
            points[i] = place.transform;
        }
        line.Add(new AgentsQueue { QueuePoints = points });
        return line;
    }
}
