namespace Dunefall.Content.Scenery;

/// <summary>Builds desert with half-buried things all over it, such as houses, trees and carts.</summary>
public static class HalfBuried
{
    const float MetresApart = 9;
    const float MaxOffsetMetres = 2.4f;

    /// <summary>Models of things that can be mined elsewhere consist of several pieces, which come off one by one. This
    /// is the number of pieces of each.</summary>
    static readonly Dictionary<string, int> pieceCounts = new() { ["dry_tree"] = 3, ["broken_cart"] = 2 };

    /// <summary>Returns a square of desert, 20 metres wide, with four of the things on it. Each thing stands <c>y</c>
    /// metres above the sand, or is sunk if that is negative. Every number gives another arrangement.</summary>
    public static SceneObject Cell(string name, int number, ReadOnlySpan<(string model, float y)> things)
    {
        var cell = new SceneObject(name);
        for (int i = 0; i < 4; i++)
        {
            int dice = number * 4 + i;
            var (model, y) = things[dice * 5 % things.Length];
            // A mesa is so wide that it would hang over the edge of the sand.
            float offset = model.StartsWith("map_mesa") ? 0 : MaxOffsetMetres;
            float x = (i % 2 - 0.5f) * MetresApart + offset * MathF.Sin(dice * 2.1f);
            float z = (i / 2 - 0.5f) * MetresApart + offset * MathF.Cos(dice * 1.7f);
            cell.Add(Thing(model, new Vector3(x, y, z), yaw: dice * 77));
        }
        return cell;
    }

    /// <summary>Returns a thing that stands <c>y</c> metres above the sand, or is sunk if that is negative.</summary>
    public static SceneObject Thing(string model, Vector3 at, float yaw)
    {
        if (!pieceCounts.TryGetValue(model, out int count))
            return OnDunes.Put(Prop.Plain(model, at.X, at.Z, yaw, y: at.Y));
        var whole = new SceneObject(model, at, yaw);
        for (int i = 1; i <= count; i++)
            whole.Add(Prop.Plain($"{model}_{i}", 0, 0));
        return OnDunes.Put(whole);
    }
}
