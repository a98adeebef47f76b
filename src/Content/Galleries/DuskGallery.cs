using Dunefall.Content.Scenery;

namespace Dunefall.Content.Galleries;

/// <summary>The same place as in the look gallery, at dusk and with burning lamps.</summary>
public static class DuskGallery
{
    public static IReadOnlyList<SceneObject> Compose() =>
    [
        .. LookGallery.Compose(),
        new SceneObject("Dusk") { Lights.Station },
        Prop.Lamp(-1.4f, -5, yaw: 200), Prop.Lamp(1.9f, -2.6f, yaw: 20),
        Prop.Lamp(-5.8f, -0.9f, yaw: 100), Prop.Lamp(5.6f, 2.6f, yaw: 230),
    ];
}
