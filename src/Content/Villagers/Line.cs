using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Places;

namespace Dunefall.Content.Villagers;

/// <summary>Where villagers wait to be served.</summary>
static class Line
{
    const int Places = 5;

    /// <summary>So that no head is in another one.</summary>
    const float Apart = 1.05f;

    /// <summary>The first place, and where the others are from there.</summary>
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
