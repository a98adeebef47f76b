using System.Collections.Generic;

namespace Dunefall.Game.Core.Geometry;

/// <summary>Finds where a surface of triangles ends.</summary>
public static class MeshEdgeUtility
{
    /// <summary>From one vertex to the next; the triangle is told by the place of its first index.</summary>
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

    /// <summary>The edges without a neighbour that runs the other way.</summary>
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

    /// <summary>One behind the other, as far as they join.</summary>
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
