namespace Dunefall.Engine.Navigation;

/// <summary>Finds a short path over the squares of a grid and straightens it.</summary>
internal sealed class PathSearch(NavigationGrid grid)
{
    /// <summary>Weight of the remaining distance in the search. Above 1, the search looks at far fewer
    /// squares, and paths get hardly longer.</summary>
    const float GoalWeight = 1.2f;

    /// <summary>Factor by which a step on avoided ground costs more. A path then leads round such a place, or out of it
    /// by a short way.</summary>
    const float AvoidedWeight = 10;

    readonly float[] costs = new float[grid.Count];
    readonly int[] origins = new int[grid.Count];

    /// <summary>Number of the last search that has reached each square.</summary>
    readonly int[] reachedBy = new int[grid.Count];
    readonly PriorityQueue<int, float> open = new();
    readonly List<int> pathCells = [];
    int searches;
    int goalColumn;
    int goalRow;

    /// <summary>Finds a path between two free squares. If there is none of at most <paramref name="longest"/> metres,
    /// the path ends as close to the goal as possible.</summary>
    public void Find(Vector3 from, Vector3 to, uint areas, uint avoided, float longest, NavigationPath path)
    {
        path.Points.Clear();
        path.Points.Add(from);
        path.IsComplete = true;
        if (!grid.IsClear(from, to, areas & ~avoided, out _))
        {
            int goal = grid.At(to);
            int end = Search(grid.At(from), goal, areas, avoided, longest / NavigationGrid.Cell);
            if (end != goal)
            {
                path.IsComplete = false;
                to = grid.Middle(end);
            }
            Straighten(from, to, end, areas & ~avoided, path.Points);
        }
        path.Points.Add(to);
    }

    int Search(int start, int goal, uint areas, uint avoided, float longest)
    {
        searches++;
        (goalRow, goalColumn) = Math.DivRem(goal, grid.Width);
        open.Clear();
        Reach(start, start, 0, 0);
        int nearest = start;
        float least = float.PositiveInfinity;
        while (open.TryDequeue(out int cell, out float total))
        {
            if (cell == goal)
                return goal;
            var (row, column) = Math.DivRem(cell, grid.Width);
            float left = Estimate(column, row);
            // The square has been reached by a shorter path in the meantime.
            if (total > costs[cell] + left + 1e-3f)
                continue;
            if (left < least)
            {
                nearest = cell;
                least = left;
            }
            float weight = grid.IsFree(cell, avoided) ? AvoidedWeight : 1;
            foreach (var (x, z) in NavigationGrid.Neighbours)
            {
                int next = cell + x + z * grid.Width;
                float cost = costs[cell] + weight * (x == 0 || z == 0 ? 1 : MathF.Sqrt(2));
                // Most neighbours have been reached already, which is quicker to see than whether a step leads there.
                if ((reachedBy[next] != searches || cost < costs[next] - 1e-4f) && grid.CanStep(cell, x, z, areas)
                    && Estimate(column + x, row + z) is var further && cost + further / GoalWeight <= longest)
                    Reach(next, cell, cost, further);
            }
        }
        return nearest;
    }

    void Reach(int cell, int origin, float cost, float left)
    {
        reachedBy[cell] = searches;
        origins[cell] = origin;
        costs[cell] = cost;
        open.Enqueue(cell, cost + left);
    }

    /// <summary>Returns the lowest possible cost of the path from a square to the goal, multiplied by
    /// <see cref="GoalWeight"/>.</summary>
    float Estimate(int column, int row)
    {
        int x = Math.Abs(column - goalColumn);
        int z = Math.Abs(row - goalRow);
        return GoalWeight * (Math.Max(x, z) + (MathF.Sqrt(2) - 1) * Math.Min(x, z));
    }

    /// <summary>Keeps a square as a corner only if the straight way from the last corner
    /// to the next square isn't clear.</summary>
    void Straighten(Vector3 from, Vector3 to, int end, uint areas, List<Vector3> corners)
    {
        pathCells.Clear();
        for (int cell = end; origins[cell] != cell; cell = origins[cell])
            pathCells.Add(cell);
        var last = from;
        for (int i = pathCells.Count - 1; i > 0; i--)
        {
            var next = i == 1 ? to : grid.Middle(pathCells[i - 1]);
            if (grid.IsClear(last, next, areas, out _))
                continue;
            last = grid.Middle(pathCells[i]);
            corners.Add(last);
        }
    }
}
