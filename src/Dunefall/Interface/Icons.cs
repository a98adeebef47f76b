using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Drawing.Things;
using Raylib_cs;
using Mesh = Dunefall.Engine.Models.Mesh;
using Model = Dunefall.Engine.Models.Model;

namespace Dunefall.Interface;

/// <summary>Draws models as icons, without perspective. They are drawn twice as large as they are stored, which smooths
/// their edges.</summary>
sealed unsafe class Icons(PictureAtlas atlas) : IDisposable
{
    const int UsualPixels = 128;

    /// <summary>Share of the icon's width or height that the model fills.</summary>
    const float FilledShare = 0.86f;
    const float TurnDegrees = 28;

    /// <summary>People are turned the other way, because their models face backwards.</summary>
    const float TurnDegreesOfPeople = TurnDegrees + 180;
    const float TiltDegrees = 18;

    readonly Dictionary<string, Picture> icons = [];
    readonly InkBatch batch = new() { IsHiddenByThings = true };
    RenderTexture2D target;

    public void Clear() => icons.Clear();

    public Picture Find(string model, EngineObject? wantedBy = null)
    {
        if (!icons.TryGetValue(model, out var icon))
            icons[model] = icon = Draw(Model.Find(model, wantedBy));
        return icon;
    }

    public void Dispose()
    {
        batch.Dispose();
        Raylib.UnloadRenderTexture(target);
    }

    Picture Draw(Model model)
    {
        int side = UsualPixels * atlas.Detail;
        if (target.Texture.Width != 2 * side)
        {
            Raylib.UnloadRenderTexture(target);
            target = Raylib.LoadRenderTexture(2 * side, 2 * side);
        }
        batch.Clear();
        bool isPerson = model.Mesh.skeleton is not null;
        var turned =
            Quaternion.CreateFromAxisAngle(Vector3.UnitY,
                -(isPerson ? TurnDegreesOfPeople : TurnDegrees) * Angles.ToRadians);
        var seen = Matrix4x4.CreateFromQuaternion(turned) * Matrix4x4.CreateRotationX(-TiltDegrees * Angles.ToRadians);
        var toClip = seen * Fit(model, seen);
        foreach (var mesh in model.Meshes)
            Add(mesh, turned, toClip);

        Rlgl.DrawRenderBatchActive();
        Raylib.BeginTextureMode(target);
        Raylib.ClearBackground(new Color(0, 0, 0, 0));
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableColorBlend();
        batch.Upload();
        batch.Draw();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Raylib.EndTextureMode();

        void* pixels = Rlgl.ReadTexturePixels(target.Texture.Id, 2 * side, 2 * side, PixelFormat.UncompressedR8G8B8A8);
        var picture =
            atlas.Add(PictureAtlas.Halve(new ReadOnlySpan<byte>(pixels, 4 * side * side * 4), 2 * side, 2 * side), side,
                side);
        Raylib.MemFree(pixels);
        return picture;
    }

    /// <summary>Returns the matrix that moves and scales the model into the icon. The model is also turned upside down,
    /// because an icon's rows run from the top to the bottom.</summary>
    static Matrix4x4 Fit(Model model, Matrix4x4 seen)
    {
        Vector3 min = new(float.MaxValue);
        Vector3 max = new(float.MinValue);
        foreach (var mesh in model.Meshes)
            foreach (var position in mesh.positions)
            {
                var point = Vector3.Transform(position, seen);
                min = Vector3.Min(min, point);
                max = Vector3.Max(max, point);
            }
        var size = max - min;
        float scale = 2 * FilledShare / MathF.Max(size.X, size.Y);
        return Matrix4x4.CreateTranslation(-(min + max) / 2) * Matrix4x4.CreateScale(scale, -scale, 1.9f / size.Z);
    }

    void Add(Mesh mesh, Quaternion turned, in Matrix4x4 toClip)
    {
        var shape = Shape.Of(mesh);
        var normals = new Vector3[shape.Room];
        for (int i = 0; i < mesh.normals.Length; i++)
            normals[i] = Vector3.Transform(mesh.normals[i], turned);
        var painted = new Vertex[shape.Room];
        shape.Paint(new Vector3[shape.Room], normals, new Looks(Vector3.One, default, 0), Light.Usual, painted);

        for (int i = 0; i < mesh.triangles.Length; i += 3)
        {
            var corners = batch.Add(Rlgl.GetTextureIdDefault());
            for (int k = 0; k < 4; k++)
            {
                int at = mesh.triangles[i + Math.Min(k, 2)];
                corners[k] =
                    new InkVertex(Vector4.Transform(mesh.positions[at], toClip), new Vector2(0.5f), painted[at].Colour);
            }
        }
    }
}
