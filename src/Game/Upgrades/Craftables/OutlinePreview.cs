using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>Shows something that isn't built yet as a pale shape with a dark outline.</summary>
public sealed class OutlinePreview : Component
{
    /// <summary>Share of the pale colour, from 0 to 1.</summary>
    const float Paleness = 0.85f;

    const float OutlineMetres = 0.04f;

    readonly List<Renderer> outlines = [];

    public bool enableOnCreate;
    public Colour colour = Colour.Hex("#E6F6FA");
    public Colour outlineColour = Colour.Hex("#5B3557");

    protected override void OnCreate()
    {
        if (enableOnCreate)
            SetOutline(true);
    }

    public void SetOutline(bool enable)
    {
        if (outlines.Count == 0)
            foreach (var thing in GetAllInChildren<MeshView>(includeInactive: true))
                outlines.Add(Surround(thing));
        foreach (var renderer in GetAllInChildren<Renderer>(includeInactive: true))
            if (outlines.Contains(renderer))
                renderer.Enabled = enable;
            else
            {
                renderer.SetColour(Renderer.LerpColour, colour);
                renderer.SetFloat(Renderer.Lerp, enable ? Paleness : 0);
            }
    }

    /// <summary>Adds a slightly larger copy of the thing that only has its far sides. The thing hides all of the copy
    /// except for its edge.</summary>
    MeshView Surround(MeshView thing)
    {
        string name = thing.model + " outline";
        Model.FindOrMake(name, () => FarSides(Model.Find(thing.model, this).Mesh));
        var outline = new MeshView { model = name, tint = outlineColour, castsShadow = false };
        thing.sceneObject.Add(new SceneObject("Outline") { outline });
        return outline;
    }

    static Mesh FarSides(Mesh thing)
    {
        var outward = new Dictionary<Vector3, Vector3>();
        for (int i = 0; i < thing.positions.Length; i++)
            outward[thing.positions[i]] = outward.GetValueOrDefault(thing.positions[i]) + thing.normals[i];
        int[] turned = [.. thing.triangles];
        Array.Reverse(turned);
        return new Mesh
        {
            positions = Array.ConvertAll(thing.positions, Moved),
            triangles = turned,
            normals = Array.ConvertAll(thing.normals, static _ => Vector3.UnitY),
            colours = Array.ConvertAll(thing.colours, static _ => Vector4.One),
        };

        // The sides of a thin sheet face opposite ways, so its corners have no way outward.
        Vector3 Moved(Vector3 at) =>
            outward[at].Length() > 1e-3f ? at + Vector3.Normalize(outward[at]) * OutlineMetres : at;
    }
}
