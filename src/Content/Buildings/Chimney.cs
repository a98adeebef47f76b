using Dunefall.Content.Scenery;

namespace Dunefall.Content.Buildings;

/// <summary>Places of the chimneys, which smoke once people live or work in the building.</summary>
static class Chimney
{
    static readonly Vector3 house = new(-1.1f, 3.5f, 1);

    static readonly Dictionary<string, Vector3> tops = new()
    {
        ["house_2"] = house, ["house_3"] = house, ["farm_cabin"] = new(1.3f, 4.3f, 0.5f),
        ["kitchen_1"] = new(-1.3f, 3.1f, 1.2f),
        ["kitchen_2"] = new(-1.3f, 3.8f, 1.2f),
        ["kitchen_3"] = new(-1.3f, 3.8f, 1.2f),
        ["kitchen_4"] = new(-1.3f, 3.8f, 1.2f),
        ["glassworks_1"] = new(-0.7f, 3.6f, 0.35f), ["glassworks_2"] = new(-0.7f, 4.4f, 0.35f),
        ["glassworks_3"] = new(-0.7f, 5.3f, 0.35f),
    };

    public static void Smoke(SceneObject building, string model)
    {
        if (tops.TryGetValue(model, out var top))
            building.Add(Air.Smoke(top.X, top.Y, top.Z, 0.8f));
    }
}
