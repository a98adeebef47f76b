using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Buildings;

/// <summary>White ribs with panes of glass over a bed, one part for each row. They fade while the hero picks the plants
/// below.</summary>
static class BedGlasshouse
{
    const float LengthMetres = 6;
    const float HeightMetres = 2;

    /// <summary>Composes the glasshouse. The rows lie <paramref name="apart"/> metres from each other, from west to
    /// east, and the first one at x = <paramref name="firstRow"/>.</summary>
    public static Greenhouse Over(int rows, float firstRow, float apart)
    {
        var room = new Room();
        var house = new Greenhouse { room = room, offsetZ = apart };
        // The parts are lined up along the object's z axis.
        var parts = new SceneObject("Glass", at: new Vector3(firstRow, 0, 0), yaw: 90)
        {
            house,
            new SceneObject("Inside", at: new Vector3(0, 0, -apart / 2), yaw: -90, tag: "Room", layer: Layers.Trigger)
            {
                room, new BoxCollider
                {
                    size = new Vector3(0.01f, HeightMetres, LengthMetres),
                    center = new Vector3(0, HeightMetres / 2, 0), isTrigger = true
                },
            },
        };
        for (int i = 0; i < rows; i++)
        {
            var ribs = new SceneObject("Ribs", yaw: -90) { new MeshView { model = "greenhouse", isStatic = false } };
            parts.Add(new SceneObject("Part", active: false)
            {
                new GreenhousePart { addRoomX = apart, hideGO = [ribs.transform] }, ribs
            });
        }
        return house;
    }
}
