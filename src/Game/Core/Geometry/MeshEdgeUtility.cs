namespace Dunefall.Game.Core.Geometry;

/// <summary>Finds the outline of a surface that consists of triangles.</summary>
public static class MeshEdgeUtility
{
    /// <summary>An edge from vertex v1 to vertex v2. <paramref name="triangleIndex"/> is where its triangle begins in
    /// the list of indices.</summary>
    public readonly record struct Edge(int v1, int v2, int triangleIndex);

    public static List<Edge> GetEdges(int[] aIndices)
    {
        var edges = new List<Edge>(aIndices.Length);
        for (int i = 0; i < aIndices.Length; i += 3)
        {
            var a = aIndices[i];
            var b = aIndices[i + 1];
            var c = aIndices[i + 2];
            edges.AddRange([new(a, b, i), new(b, c, i), new(c, a, i)]);
        }
        return edges;
    }

    /// <summary>Returns the edges that belong to only one triangle. An edge between two triangles occurs twice, in
    /// opposite directions.</summary>
    public static List<Edge> FindBoundary(List<Edge> aEdges)
    {
        var open = new List<Edge>(aEdges);
        for (int i = open.Count - 1; i > 0; i--)
            for (int n = i - 1; n >= 0; n--)
                if (open[i].v1 == open[n].v2 && open[i].v2 == open[n].v1)
                {
                    open.RemoveAt(i);
                    open.RemoveAt(n);
                    i--;
                    break;
                }
        return open;
    }

    /// <summary>Sorts the edges so that each begins where the one before ends, as far as they are connected.</summary>
    public static List<Edge> SortEdges(List<Edge> aEdges)
    {
        var chain = new List<Edge>(aEdges);
        for (int i = 0; i < chain.Count - 2; i++)
        {
            int next = chain.FindIndex(i + 1, edge => edge.v1 == chain[i].v2);
            if (next > i + 1)
                (chain[i + 1], chain[next]) = (chain[next], chain[i + 1]);
        }
        return chain;
    }
}
