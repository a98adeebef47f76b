namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Places copies of one template along the border of a rectangle, such as the planks around a building site.
/// While a scene is being composed, it works out the places; in the running game it spawns copies at the saved
/// places.</summary>
public sealed class ObjectPlacement : Component
{
    /// <summary>Number of cells along x and along z.</summary>
    public (int X, int Y) gridDimensions = (1, 1);

    /// <summary>Length of a cell's side in metres.</summary>
    public float objectWidth = 1;

    /// <summary>Metres between two cells along x.</summary>
    public float offsetX;

    /// <summary>Metres between two cells along z.</summary>
    public float offsetZ;

    // Metres by which a whole side is moved along x (top, bottom) or z (right, left).
    public float topOffset;
    public float bottomOffset;
    public float rightOffset;
    public float leftOffset;
    public required Template objectTemplate;

    /// <summary>Whether the copies also get their saved rotation.</summary>
    public bool updateEuler = true;

    /// <summary>Saved places, in the order in which the copies appear.</summary>
    public List<ObjectPointData> points = [];

    public (int X, int Y) GridDimensions => gridDimensions;
    public float ObjectWidth => objectWidth;

    public void PlaceObjects()
    {
        Clear();
        if (sceneObject.Scene is null)
            LayBorder();
        else
            foreach (var point in points)
                Restore(objectTemplate.Spawn(transform).transform, point);
    }

    public void Clear()
    {
        foreach (var child in transform.Children.ToArray())
        {
            child.sceneObject.SetActive(false);
            child.SetParent(null);
            child.sceneObject.Destroy();
        }
    }

    /// <summary>Saves the current places of all copies.</summary>
    public void UpdatePoints()
    {
        points = [];
        foreach (var child in transform.Children)
            points.Add(new ObjectPointData
            {
                localPos = child.LocalPosition, localEuler = child.LocalEulerAngles,
                typeDecoration = child.Get<BuildingWall>()?.GetTypeDecoration ?? TypeDecoration.None,
            });
    }

    /// <summary>Orders the copies around the middle, so that they appear one beside the other. The last one is moved to
    /// the front.</summary>
    public void SortChildrenClockwise()
    {
        Transform[] round = [.. transform.Children];
        Array.Sort(round, (a, b) => Bearing(b).CompareTo(Bearing(a)));
        for (int i = 0; i < round.Length; i++)
        {
            round[i].SiblingIndex = i;
            round[i].sceneObject.name += $" {i + 1}";
        }
        if (round.Length > 0)
            round[^1].SiblingIndex = 0;
        for (int i = 0; i < Math.Min(points.Count, round.Length); i++)
            Restore(transform.Children[i], points[i]);
    }

    void LayBorder()
    {
        var (columns, rows) = gridDimensions;
        for (int i = 0; i < columns; i++)
            for (int j = 0; j < rows; j++)
                if (i == 0 || i == columns - 1 || j == 0 || j == rows - 1)
                    Lay(i, j);
        SortChildrenClockwise();
    }

    void Lay(int i, int j)
    {
        var (columns, rows) = gridDimensions;
        float stepX = objectWidth + offsetX;
        float stepZ = objectWidth + offsetZ;
        var place = transform.Position
            + new Vector3(stepX * i - stepX * (columns - 1) / 2, 0, stepZ * j - stepZ * (rows - 1) / 2);
        float yaw = 0;
        if (j == 0)
            place.Z += leftOffset;
        else if (j == rows - 1)
        {
            place.Z = place.Z + rightOffset;
            yaw = 180;
        }
        else if (i == 0)
        {
            place.X = place.X + bottomOffset;
            yaw = 90;
        }
        else
        {
            place.X = place.X + topOffset;
            yaw = 270;
        }
        var copy = objectTemplate.Compose();
        copy.transform.Position = place;
        copy.transform.SetParent(transform);
        copy.transform.LocalEulerAngles = new Vector3(0, yaw, 0) - transform.LocalEulerAngles;
    }

    void Restore(Transform copy, ObjectPointData point)
    {
        copy.LocalPosition = point.localPos;
        if (updateEuler)
            copy.LocalEulerAngles = point.localEuler;
        copy.Get<BuildingWall>()?.SetDecorationType(point.typeDecoration);
    }

    float Bearing(Transform child)
    {
        var offset = child.Position - transform.Position;
        return MathF.Atan2(offset.X, offset.Z) * Angles.ToDegrees;
    }
}
