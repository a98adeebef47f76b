using Dunefall.Content.Scenery;
using Dunefall.Game.Motion.Props;

namespace Dunefall.Content.Home;

/// <summary>The place in front of Wren's cabin for the donkey and the hay that the hero brings her from the
/// ranch.</summary>
static class Stable
{
    public const string Donkey = "Wren's Donkey";
    public const string Hay = "Wren's Hay";

    /// <summary>Name of the donkey itself, which stands at its trough below the object <see cref="Donkey"/>.</summary>
    public const string Animal = "donkey";

    /// <summary>Name of the point where the donkey stands.</summary>
    public const string Place = "Donkey's Place";

    public static SceneObject Compose(float x, float z)
    {
        SceneObject donkey = new(Donkey)
        {
            AtTrough(Scenery.Animal.Donkey(0, 0.4f, yaw: 170)),
            Prop.Late(Prop.Block("trough", 0.2f, -1.25f, new Vector3(2, 0.7f, 0.8f))),
        };
        SceneObject hay = new(Hay)
        {
            Prop.Late(Prop.Round("hay", -1.3f, 1.5f, 0.65f, yaw: 30)),
            Prop.Late(Prop.Round("hay", -1.3f, 0.2f, 0.65f, yaw: 110)),
        };
        var stable = Newcomers.Compose("Stable", new Vector3(x, 0, z), [donkey], [hay]);
        stable.Add(new SceneObject(Place, at: new Vector3(0, 0, 0.4f)));
        return stable;
    }

    /// <summary>Lets the donkey keep its place: people walk around it, and nobody pushes it away.</summary>
    static SceneObject AtTrough(SceneObject donkey)
    {
        Scenery.Animal.Tame(donkey, speed: 5);
        donkey.Get<Following>()!.keepsPlace = true;
        return donkey;
    }
}
