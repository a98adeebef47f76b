using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Navigation;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Content.Home;

/// <summary>The road out of the village, through a gap in its north wall. Thorns block it until the story clears them
/// away.</summary>
static class NorthRoad
{
    public const string Name = "Road";
    public const string Thorns = "Road Thorns";
    const float RoadX = 12;
    const float WallZ = 36;
    const float RingZ = WallZ - 0.8f;

    /// <summary>Point (x, z) at which the hero arrives when he comes home. It lies on the paving, away from the rings
    /// of the road and of the lookout tower, so that neither sends him off again.</summary>
    public static readonly Vector2 ArrivalPoint = new(8.4f, 30.6f);

    public static SceneObject Compose()
    {
        var road = WayOut.Road(Name, RoadX, RingZ, home: ArrivalPoint - new Vector2(RoadX, RingZ));
        road.Add(new SMHExpedition
        {
            typeShow = SMHExpedition.TypeShow.ShowEnter, enter = road,
            items = [Item.Gear, Item.Lantern], type = [SMHType.Farmer, SMHType.Plumber],
        });
        road.SetActive(false);
        return new SceneObject("North Road")
        {
            road,
            new SceneObject(Thorns)
            {
                // The thorns don't count as a wall when the game works out where people can walk, so they can pass once
                // the thorns are gone.
                new NavigationModifier { isIgnored = true },
                new NavigationObstacle { size = new Vector3(4.2f, 2, 0.8f), center = new Vector3(RoadX, 1, WallZ) },
                Prop.Block("thorn_hedge", RoadX - 1, WallZ, new Vector3(2.2f, 2, 0.8f)),
                Prop.Block("thorn_hedge", RoadX + 1, WallZ, new Vector3(2.2f, 2, 0.8f), yaw: 180),
            },
            Prop.Round("signpost", RoadX - 2.1f, WallZ - 0.7f, 0.2f, yaw: 20),
            Prop.Plain("ruin_pillar", RoadX - 2.8f, WallZ + 5, yaw: 40, y: -1),
            Prop.Plain("ruin_pillar", RoadX + 2.9f, WallZ + 8.5f, yaw: 70, y: -1.5f),
            Prop.Plain("palm_1", RoadX + 3.4f, WallZ + 3.6f, yaw: 80, y: 0.4f),
            Prop.Plain("cactus", RoadX - 3.3f, WallZ + 9.5f, y: 0.6f),
        };
    }
}
