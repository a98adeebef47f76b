using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Buildings;

/// <summary>White ribs with panes over a bed, one part for each of its rows. They fade over the hero who picks below
/// them.</summary>
static class Glasshouse
{
    const float Length = 6;
    const float Height = 2;

    /// <summary>Over rows that stand so far apart from west to east, the first of them there.</summary>
    public static Greenhouse Over(int rows, float firstRow, float apart)
    {
        var room = new Room();
        var house = new Greenhouse { room = room, offsetZ = apart };
        // Its parts follow one another along its own z.
        var parts = new SceneObject("Glass", at: new Vector3(firstRow, 0, 0), yaw: 90)
        {
            house,
            new SceneObject("Inside", at: new Vector3(0, 0, -apart / 2), yaw: -90, tag: "Room", layer: Layers.Trigger)
            {
                room, new BoxCollider
                {
                    size = new Vector3(0.01f, Height, Length), center = new Vector3(0, Height / 2, 0), isTrigger = true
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
