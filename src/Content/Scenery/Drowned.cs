using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Scenery;

/// <summary>Desert of which something looks out wherever the eye rests.</summary>
public static class Drowned
{
    const float Apart = 9;
    const float Sway = 2.4f;

    /// <summary>What can be mined elsewhere consists of pieces that come off one by one.</summary>
    static readonly Dictionary<string, int> pieces = new() { ["dry_tree"] = 3, ["broken_cart"] = 2 };

    /// <summary>20 by 20 m with four things of the list, each sunk or raised by so much; another four for each
    /// number.</summary>
    public static SceneObject Cell(string name, int number, ReadOnlySpan<(string model, float y)> things)
    {
        var cell = new SceneObject(name);
        for (int i = 0; i < 4; i++)
        {
            int dice = number * 4 + i;
            var (model, y) = things[dice * 5 % things.Length];
            float x = (i % 2 - 0.5f) * Apart + Sway * MathF.Sin(dice * 2.1f);
            float z = (i / 2 - 0.5f) * Apart + Sway * MathF.Cos(dice * 1.7f);
            cell.Add(Thing(model, new Vector3(x, y, z), yaw: dice * 77));
        }
        return cell;
    }

    public static SceneObject Thing(string model, Vector3 at, float yaw)
    {
        if (!pieces.TryGetValue(model, out int count))
            return Prop.Plain(model, at.X, at.Z, yaw, y: at.Y);
        var whole = new SceneObject(model, at, yaw);
        for (int i = 1; i <= count; i++)
            whole.Add(Prop.Plain($"{model}_{i}", 0, 0));
        return whole;
    }
}
