using Dunefall.Engine.Models;

namespace Dunefall.Engine.Drawing;

/// <summary>Lets a thing change its form. Each shape is a model with the same vertices in other places, which is
/// mixed in by 0 to 100 percent.</summary>
public sealed class BlendShapes : Component
{
    /// <summary>Percent by which a mixture changes at least. Finer steps can't be seen, and each mixture is made only
    /// once for all things that look like it.</summary>
    const int StepPercent = 2;

    float[] weights = [];
    string plain = "";

    public required MeshView view;
    public required string[] shapes;

    public float GetWeight(int shape) => weights.Length == 0 ? 0 : weights[shape];

    public void SetWeight(int shape, float weight)
    {
        if (weights.Length == 0)
        {
            weights = new float[shapes.Length];
            plain = view.model;
            view.isStatic = false;
        }
        weights[shape] = weight;
        Show();
    }

    /// <summary>Returns the thing to its plain form.</summary>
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
                name += $", {StepsOf(i) * StepPercent} % {shapes[i]}";
        if (name != plain)
            Model.FindOrMake(name, Mix);
        view.model = name;
    }

    int StepsOf(int shape) => (int)MathF.Round(weights[shape] / StepPercent);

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
            float share = StepsOf(i) * StepPercent / 100f;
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
