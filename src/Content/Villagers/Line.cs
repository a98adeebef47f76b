using Dunefall.Game.Places;

namespace Dunefall.Content.Villagers;

/// <summary>A line of people who wait to be served.</summary>
static class Line
{
    const int PlaceCount = 5;

    /// <summary>Metres between two people, so that they don't touch.</summary>
    const float MetresApart = 1.05f;

    /// <summary>Returns a line whose first place is at <paramref name="front"/>. The others follow in the direction
    /// <paramref name="towards"/>.</summary>
    public static SceneObject Of(Vector3 front, float facing, Vector3 towards)
    {
        var line = new SceneObject("Line");
        var points = new Transform[PlaceCount];
        for (int i = 0; i < PlaceCount; i++)
        {
            var place = new SceneObject("Place", front + i * MetresApart * towards, facing);
            line.Add(place);
            points[i] = place.transform;
        }
        line.Add(new AgentsQueue { QueuePoints = points });
        return line;
    }
}
