using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;

namespace Dunefall.Drawing.Things;

/// <summary>Things that stand still. They are lit once and drawn together.</summary>
sealed class StillMesh : IDisposable
{
    /// <summary>One mesh on the graphics card, which holds many things. Its first faces only cast shadows, and its last
    /// faces cast none.</summary>
    sealed class Page
    {
        public readonly GpuMesh Mesh = new();
        public readonly List<StillPart> Parts = [];
        public StillBuilder? Builder;
        public int VisibleFrom;
        public int ShadowTo;
        public int Count;
    }

    readonly List<Page> pages = [];
    int used;

    public bool IsEmpty => used == 0;

    /// <summary>Builds the meshes. This can run on any thread, but <see cref="Upload"/> has to follow on the main
    /// thread.</summary>
    public void Bake(List<MeshView> things, bool isFar, Light? light)
    {
        used = 0;
        foreach (var thing in things)
            foreach (var mesh in Model.Find(thing.model, thing).Meshes)
            {
                var shape = Shape.Of(mesh, isFar);
                if (used == 0 || !pages[used - 1].Builder!.Fits(shape))
                    BeginPage();
                pages[used - 1].Builder!.Add(shape, thing, light);
            }
    }

    public void Upload()
    {
        for (int i = 0; i < used; i++)
        {
            var page = pages[i];
            (page.VisibleFrom, page.ShadowTo, page.Count) = page.Builder!.Finish(page.Mesh, page.Parts);
            page.Builder = null;
        }
    }

    public void Draw()
    {
        for (int i = 0; i < used; i++)
            pages[i].Mesh.Draw(pages[i].VisibleFrom, pages[i].Count - pages[i].VisibleFrom);
    }

    /// <summary>Draws all things except those that hide a person who must be seen. <see cref="SeeThroughThings"/> draws
    /// those later.</summary>
    public void Draw(SeeThroughThings seeThrough)
    {
        for (int i = 0; i < used; i++)
        {
            var page = pages[i];
            int from = page.VisibleFrom;
            foreach (var part in page.Parts)
                if (seeThrough.Hides(part.Box))
                {
                    page.Mesh.Draw(from, part.From - from);
                    from = part.From + part.Count;
                    seeThrough.Add(page.Mesh, part.From, part.Count, part.Box);
                }
            page.Mesh.Draw(from, page.Count - from);
        }
    }

    public void DrawShadow()
    {
        for (int i = 0; i < used; i++)
            pages[i].Mesh.Draw(0, pages[i].ShadowTo);
    }

    public void Dispose()
    {
        foreach (var page in pages)
            page.Mesh.Dispose();
    }

    void BeginPage()
    {
        if (used == pages.Count)
            pages.Add(new Page());
        pages[used++].Builder = StillBuilder.Take();
    }
}
