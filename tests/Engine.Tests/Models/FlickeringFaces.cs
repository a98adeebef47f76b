using Dunefall.Engine.Models;

namespace Dunefall.Engine.Tests.Models;

/// <summary>Finds faces of different colours that lie in one plane. The graphics card can't tell which is in front, so
/// they flicker.</summary>
static class FlickeringFaces
{
    /// <summary>Metres. Planes closer than this count as one.</summary>
    const float Apart = 0.0003f;

    /// <summary>Smallest difference of two colours that a player notices. Their channels go from 0 to 1.</summary>
    const float Visible = 0.15f;

    /// <summary>Faces whose normal points down by more than this share are never seen.</summary>
    const float Underside = 0.85f;

    /// <summary>Places along each side of a face at which its colour is compared.</summary>
    const int Samples = 8;

    readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, Vector3 ColourA, Vector3 ColourB, Vector3 ColourC)
    {
        Vector3 Cross => Vector3.Cross(B - A, C - A);
        public float Area => Cross.Length() / 2;
        public Vector3 Normal { get; } = Vector3.Normalize(Vector3.Cross(B - A, C - A));
        public float Distance => Vector3.Dot(Normal, A);

        public Vector3 PointAt(float b, float c) => A * (1 - b - c) + B * b + C * c;
        public Vector3 ColourAt(float b, float c) => ColourA * (1 - b - c) + ColourB * b + ColourC * c;

        /// <summary>Returns the colour at a point of the face's plane, or null outside the face.</summary>
        public Vector3? ColourAt(Vector3 point)
        {
            float b = Vector3.Dot(Normal, Vector3.Cross(C - point, A - point)) / Cross.Length();
            float c = Vector3.Dot(Normal, Vector3.Cross(A - point, B - point)) / Cross.Length();
            return b > 0 && c > 0 && b + c < 1 ? ColourAt(b, c) : null;
        }
    }

    /// <summary>Returns the square metres of such faces in a mesh.</summary>
    public static float AreaIn(Mesh mesh)
    {
        var faces = FacesOf(mesh);
        float area = 0;
        for (int i = 0; i < faces.Count; i++)
            for (int j = i + 1; j < faces.Count && faces[j].Distance - faces[i].Distance < Apart; j++)
                if (Vector3.Dot(faces[i].Normal, faces[j].Normal) > 0.9999f)
                    area += faces[j].Area * ShareThatFlickers(faces[j], faces[i]);
        return area;
    }

    static List<Face> FacesOf(Mesh mesh)
    {
        var faces = new List<Face>();
        for (int i = 0; i < mesh.triangles.Length; i += 3)
        {
            var a = mesh.triangles[i];
            var b = mesh.triangles[i + 1];
            var c = mesh.triangles[i + 2];
            var at = mesh.positions;
            var face = new Face(at[a], at[b], at[c], Colour(a), Colour(b), Colour(c));
            if (face.Area > 0.0005f && face.Normal.Y > -Underside)
                faces.Add(face);
        }
        faces.Sort(static (one, other) => one.Distance.CompareTo(other.Distance));
        return faces;

        Vector3 Colour(int vertex) => new(mesh.colours[vertex].X, mesh.colours[vertex].Y, mesh.colours[vertex].Z);
    }

    static float ShareThatFlickers(Face face, Face other)
    {
        int flickering = 0;
        for (int b = 0; b < Samples; b++)
            for (int c = 0; c < Samples - b; c++)
            {
                float right = (b + 0.33f) / Samples;
                float up = (c + 0.33f) / Samples;
                if (other.ColourAt(face.PointAt(right, up)) is { } colour
                    && Vector3.Distance(colour, face.ColourAt(right, up)) > Visible)
                    flickering++;
            }
        return flickering / (Samples * (Samples + 1) / 2f);
    }
}
