using System;
using System.Numerics;
using Dunefall.Engine.Models;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// <summary>Lets a thing change its form. Each shape is a model with the same corners in other places, mixed in from 0
/// to 100.</summary>
public sealed class BlendShapes : Component
{
    /// <summary>Finer steps can't be seen. Each mixture is made once for all who look so.</summary>
    const int Step = 2;

    float[] weights = [];
    string plain = "";

    public required MeshView view;
    public required string[] shapes;

    public float GetWeight(int shape) => weights.Length == 0 ? 0 : weights[shape];

    public void SetWeight(int shape, float weight)
    {
        if (weights.Length == 0)
            (weights, plain, view.isStatic) = (new float[shapes.Length], view.model, false);
        weights[shape] = weight;
        Show();
    }

    /// <summary>Back to the plain form.</summary>
    public void ResetWeights()
    {
        if (weights.Length == 0)
            return;
        Array.Clear(weights);
        Show();
    }

    void Show()
    {
        string name = plain;
        for (int i = 0; i < shapes.Length; i++)
            if (StepsOf(i) != 0)
                name += $", {StepsOf(i) * Step} % {shapes[i]}";
        if (name != plain)
            Model.FindOrMake(name, Mix);
        view.model = name;
    }

    int StepsOf(int shape) => (int)MathF.Round(weights[shape] / Step);

    Mesh Mix()
    {
        var from = Model.Find(plain, this).Mesh;
        Vector3[] positions = [.. from.positions];
        Vector3[] normals = [.. from.normals];
        for (int i = 0; i < shapes.Length; i++)
        {
            var to = Model.Find(shapes[i], this).Mesh;
            if (to.positions.Length != positions.Length)
                throw new InvalidOperationException($"\"{shapes[i]}\" has other corners than \"{plain}\"");
            float share = StepsOf(i) * Step / 100f;
            for (int k = 0; k < positions.Length; k++)
                positions[k] += share * (to.positions[k] - from.positions[k]);
            for (int k = 0; k < normals.Length; k++)
                normals[k] += share * (to.normals[k] - from.normals[k]);
        }
        return new Mesh
        {
            name = from.name,
            positions = positions,
            normals = Array.ConvertAll(normals, Vector3.Normalize),
            triangles = from.triangles,
            colours = from.colours,
            textureCoordinates = from.textureCoordinates,
        };
    }
}
