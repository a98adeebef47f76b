using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Travel;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Content.Home;

/// <summary>The road out of the village, through a gap in its north wall. Thorns have grown over it; the story clears
/// them away.</summary>
static class NorthRoad
{
    public const string Name = "Road";
    public const string Thorns = "Road Thorns";
    const float X = 12;
    const float Wall = 36;
    const float Ring = Wall - 0.8f;

    /// <summary>On the paving, well away from this ring and from that of the lookout.</summary>
    public static readonly Vector2 End = new(7.8f, 29);

    public static SceneObject Compose()
    {
        var road = WayOut.Road(Name, X, Ring, home: End - new Vector2(X, Ring));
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
                // The ground below is there once they are gone.
                new NavigationModifier { isIgnored = true },
                new NavigationObstacle { size = new Vector3(4.2f, 2, 0.8f), center = new Vector3(X, 1, Wall) },
                Prop.Block("thorn_hedge", X - 1, Wall, new Vector3(2.2f, 2, 0.8f)),
                Prop.Block("thorn_hedge", X + 1, Wall, new Vector3(2.2f, 2, 0.8f), yaw: 180),
            },
            Prop.Plain("signpost", X - 1.9f, Wall - 3.4f, yaw: 20),
            Prop.Plain("ruin_pillar", X - 2.8f, Wall + 5, yaw: 40, y: -1),
            Prop.Plain("ruin_pillar", X + 2.9f, Wall + 8.5f, yaw: 70, y: -1.5f),
            Prop.Plain("palm_1", X + 3.4f, Wall + 3.6f, yaw: 80, y: 0.4f),
            Prop.Plain("cactus", X - 3.3f, Wall + 9.5f, y: 0.6f),
        };
    }
}
