using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;

namespace Dunefall.Drawing.Things;

/// <summary>Draws people and everything else that moves. The processor puts them in their places in every frame, and
/// combines them into as few meshes as possible.</summary>
sealed class MovingThings(Light? light) : IDisposable
{
    sealed class Page
    {
        public readonly MeshBuilder Builder = new();
        public readonly GpuMesh Mesh = new();
    }

    readonly List<Page> pages = [];
    int used;

    public void Begin() => used = 0;

    public void Add(MeshView thing, View view) =>
        Add(Model.Find(thing.model, thing), thing.transform.LocalToWorld, Looks.Of(thing),
            isFar: view.IsFar(thing.transform.Position));

    public void Add(List<PeopleView> people, View view)
    {
        foreach (var person in people)
            if (person.IsVisible)
                foreach (var mesh in Model.Find(person.model, person).Meshes)
                    if (!person.hiddenParts.Contains(mesh.name))
                        Add(Shape.Of(mesh, isFar: view.IsFar(person.transform.Position)), person);
    }

    public void Add(Model model, in Matrix4x4 place, in Looks looks, bool isFar = false)
    {
        foreach (var mesh in model.Meshes)
            Add(Shape.Of(mesh, isFar), place, looks);
    }

    /// <summary>Sends everything that was added to the graphics card.</summary>
    public void End()
    {
        for (int i = 0; i < used; i++)
            pages[i].Mesh.Upload(pages[i].Builder.Vertices, pages[i].Builder.Indices);
    }

    public void Draw()
    {
        for (int i = 0; i < used; i++)
            pages[i].Mesh.Draw(0, pages[i].Builder.IndexCount);
    }

    public void Dispose()
    {
        foreach (var page in pages)
            page.Mesh.Dispose();
    }

    /// <summary>Adds one mesh of a thing. Returns where its triangles are on the graphics card.</summary>
    public (GpuMesh mesh, int from, int count) Add(Shape shape, in Matrix4x4 place, in Looks looks)
    {
        var page = PageFor(shape);
        var builder = page.Builder;
        int from = builder.IndexCount;
        builder.AddTriangles(shape.Triangles, builder.Add(shape, place, looks, light));
        return (page.Mesh, from, shape.Triangles.Length);
    }

    void Add(Shape shape, PeopleView person)
    {
        if (person.Pose is not { } pose || shape.Mesh.skeleton is null)
        {
            Add(shape, person.Place, Looks.Of(person));
            return;
        }
        var builder = PageFor(shape).Builder;
        var (positions, normals) = builder.Scratch(shape.Room);
        PeopleSkinning.Write(shape.Mesh, pose, person.Place, positions, normals);
        builder.AddTriangles(shape.Triangles, builder.Add(shape, Looks.Of(person), light));
    }

    Page PageFor(Shape shape)
    {
        if (used > 0 && pages[used - 1].Builder.Fits(shape))
            return pages[used - 1];
        if (used == pages.Count)
            pages.Add(new Page());
        var page = pages[used++];
        page.Builder.Clear();
        return page;
    }
}
