/*
 * Merges the visible things and people into a few pages of geometry on the processor, then draws
 * each page with one call. Gather has to run before Draw: it fills the builders and uploads them,
 * and Draw goes through the same pages. Pages stay in the list between frames, and only the first
 * ones, counted by used, belong to the current frame.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;

namespace Dunefall.Drawing;

/// People and all else that moves: the processor puts them in their places anew in every frame, into as few meshes as possible.
sealed class MovingThings : IDisposable
{
    sealed class Page
    {
        public readonly MeshBuilder Builder = new();
        public readonly GpuMesh Mesh = new();
    }

    readonly List<Page> pages = [];
    /// <summary>
    /// Pages from this index on may still hold geometry of an earlier frame, so they are neither
    /// uploaded nor drawn.
    /// </summary>
    int used;

    public void Gather(List<MeshView> things, List<PeopleView> people, bool isLit)
    {
        used = 0;
        foreach (var thing in things)
            if (thing.IsVisible)
                foreach (var mesh in Model.Find(thing.model, thing).Meshes)
                    Add(Shape.Of(mesh), thing.transform.LocalToWorld, Looks.Of(thing), isLit);
        foreach (var person in people)
            if (person.IsVisible)
                foreach (var mesh in Model.Find(person.model, person).Meshes)
                    if (!person.hiddenParts.Contains(mesh.name))
                        Add(Shape.Of(mesh), person, isLit);
        for (int i = 0; i < used; i++)
            pages[i].Mesh.Upload(pages[i].Builder.Vertices, pages[i].Builder.Indices);
    }

    /// One more thing for this frame, before it is gathered in full.
    void Add(Shape shape, in Matrix4x4 place, in Looks looks, bool isLit)
    {
        var builder = PageFor(shape);
        builder.AddTriangles(shape.Triangles, builder.Add(shape, place, looks, isLit));
    }

    void Add(Shape shape, PeopleView person, bool isLit)
    {
        // Without a pose or a skeleton there is nothing to bend, so the mesh is placed rigidly by
        // its transform.
        if (person.Pose is not { } pose || shape.Mesh.skeleton is null)
        {
            Add(shape, person.transform.LocalToWorld, Looks.Of(person), isLit);
            return;
        }
        var (positions, normals) = MeshBuilder.Scratch(shape.Room);
        // The skinning already applies the world matrix and fills the scratch arrays, so the Add
        // below takes no place and must come after it.
        PeopleSkinning.Write(shape.Mesh, pose, person.transform.LocalToWorld,
            MemoryMarshal.Cast<Vector3, float>(positions.AsSpan()), MemoryMarshal.Cast<Vector3, float>(normals.AsSpan()), 0);
        var builder = PageFor(shape);
        builder.AddTriangles(shape.Triangles, builder.Add(shape, Looks.Of(person), isLit));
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

    MeshBuilder PageFor(Shape shape)
    {
        // Only the newest page is tried. Room left in earlier ones stays empty.
        if (used > 0 && pages[used - 1].Builder.Fits(shape))
            return pages[used - 1].Builder;
        if (used == pages.Count)
            pages.Add(new Page());
        var builder = pages[used++].Builder;
        builder.Clear();
        return builder;
    }
}
