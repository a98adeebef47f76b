namespace Dunefall.Engine.Navigation;

/// <summary>Where somebody wants to go: his destination and the path that leads there.</summary>
sealed class Route
{
    /// <summary>Metres from the beginning of the path within which somebody already stands on it.</summary>
    const float OnPathMetres = 0.1f;

    readonly NavigationPath path = new();

    /// <summary>Index of the corner to which he walks now. At the end of the path, there is none.</summary>
    int next = int.MaxValue;

    /// <summary>Version of the ground on which the path is known to be clear, or −1 after he has left it.</summary>
    int clearOn;

    public Vector3 Destination { get; private set; }
    public Vector3 Corner => path.Points[next];
    public bool IsOver => next >= path.Points.Count;

    /// <summary>Whether he stands beside the ground, so that he first has to get to the beginning of the
    /// path.</summary>
    public bool BeginsElsewhere => next == 0;

    /// <summary>Whether the path leads all the way to the destination.</summary>
    public bool IsComplete => path.IsComplete;

    /// <summary>Whether the path is known to be clear on the ground as it is now.</summary>
    public bool IsKnown => clearOn == NavigationWorld.Version;

    /// <summary>Plans a path that leads as close to the destination as possible, and over avoided ground only where
    /// there is no other way. Returns false if there is no ground.</summary>
    public bool Plan(Vector3 place, Vector3 footing, Vector3 destination, uint areas, uint avoided)
    {
        if (!NavigationWorld.FindPath(footing, destination, path, areas, avoided))
            return false;
        Destination = destination;
        clearOn = NavigationWorld.Version;
        next = Vector3.Distance(path.Points[0], place) > OnPathMetres ? 0 : 1;
        return true;
    }

    /// <summary>Ends the walk here.</summary>
    public void End() => next = int.MaxValue;

    /// <summary>Ends the walk without an arrival.</summary>
    public void Forget()
    {
        End();
        path.IsComplete = false;
    }

    /// <summary>Returns the metres that are still to walk from a place.</summary>
    public float Metres(Vector3 place)
    {
        float length = 0;
        for (int i = next; i < path.Points.Count; i++)
        {
            length += ((path.Points[i] - place) with { Y = 0 }).Length();
            place = path.Points[i];
        }
        return length;
    }

    /// <summary>Turns to the next corner as soon as one is this near.</summary>
    public void Turn(Vector3 place, float near)
    {
        while (next < path.Points.Count - 1 && ((Corner - place) with { Y = 0 }).Length() <= near)
            next++;
    }

    /// <summary>Lets him go on from a place beside the path. He doesn't have to touch every corner, because somebody
    /// may be standing there.</summary>
    public void GoOnFrom(Vector3 place, uint areas)
    {
        if (!NavigationWorld.IsClear(place, Corner, out _, areas))
            clearOn = -1;
        while (next < path.Points.Count - 1 && NavigationWorld.IsClear(place, path.Points[next + 1], out _, areas))
            next++;
    }

    /// <summary>Looks whether the path is still clear after the ground has changed, or after he has left the
    /// path.</summary>
    public bool Check(Vector3 place, uint areas)
    {
        if (IsKnown)
            return true;
        for (int i = next; i < path.Points.Count; i++)
        {
            if (!NavigationWorld.IsClear(place, path.Points[i], out _, areas))
                return false;
            place = path.Points[i];
        }
        if (path.IsComplete)
            clearOn = NavigationWorld.Version;
        return path.IsComplete;
    }
}
