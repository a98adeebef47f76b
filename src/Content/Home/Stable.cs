using System.Numerics;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Home;

/// <summary>Before Wren's cabin stands what the hero has brought her from the ranch.</summary>
static class Stable
{
    public const string Donkey = "Wren's Donkey", Hay = "Wren's Hay";

    public static SceneObject Compose(float x, float z) => new("Stable", at: new Vector3(x, 0, z))
    {
        new SceneObject(Donkey, active: false) { AtTrough(Animal.Donkey(0, 0.4f, yaw: 170)), Prop.Plain("trough", 0.2f, -1.1f) },
        new SceneObject(Hay, active: false)
        {
            Prop.Late(Prop.Round("hay", -1.3f, 1.5f, 0.65f, yaw: 30)), Prop.Late(Prop.Round("hay", -1.3f, 0.2f, 0.65f, yaw: 110)),
        },
    };

    /// <summary>Nobody moves it, and nobody walks through it.</summary>
    static SceneObject AtTrough(SceneObject donkey)
    {
        donkey.Add(new NavigationAgent { updatePosition = false, radius = 0.6f });
        return donkey;
    }
}
