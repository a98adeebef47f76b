using System.Linq;
using Dunefall.Content.People;
using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Galleries;

/// <summary>A scene that shows all villagers, visitors and animals side by side, each villager in his own
/// pose.</summary>
public static class CastGallery
{
    const int PeoplePerRow = 8;
    const float MetresApart = 1.7f;
    const float RowMetres = 2.8f;

    static readonly Manner[] people = [.. Manner.All, .. Manner.Travellers];

    public static IReadOnlyList<SceneObject> Compose() =>
    [
        Camera(new Vector3(0, 12.8f, -11.4f), 45),
        new SceneObject("Ground") { new Ground { paths = [new(-9, 0, 9, 0, 2.8f)] } },
        .. people.Select(static (one, i) =>
            Performer.Create(one.Model, one.Stand, Place(i), 180, one.holds is { } thing ? [(thing, one.holder)] : [])),
        Performer.Animal("donkey", "stand", new Vector3(4.6f, 0, 4.6f), 200),
        Performer.Animal("donkey", "bray", new Vector3(-4.2f, 0, 4.6f), 160),
        Performer.Animal("hen", "peck", new Vector3(-1.2f, 0, 4), 130),
        Performer.Animal("hen", "peck", new Vector3(0.3f, 0, 3.6f), 250),
        Performer.Animal("hen", "walk", new Vector3(1.8f, 0, 4.2f), 120),
        Performer.Animal("crow", "peck", new Vector3(3.1f, 0.2f, 3.8f), 250),
        Performer.Animal("crow", "peck", new Vector3(3.1f, 0.2f, 4.8f), 160),
        Performer.Animal("bird", "fly", new Vector3(0.4f, 2.5f, 4.6f), 110),
    ];

    static Vector3 Place(int i)
    {
        int row = i / PeoplePerRow;
        int inRow = row == 0 ? PeoplePerRow : people.Length - PeoplePerRow;
        return new Vector3((i % PeoplePerRow - (inRow - 1) / 2f) * MetresApart, 0, RowMetres * (0.5f - row));
    }

    internal static SceneObject Camera(Vector3 at, float tilt, float fieldOfView = 32, float far = 90)
    {
        var camera = new SceneObject("World Camera", at) { new Camera { fieldOfView = fieldOfView, far = far } };
        camera.transform.LocalEulerAngles = new Vector3(tilt, 0, 0);
        return camera;
    }
}
