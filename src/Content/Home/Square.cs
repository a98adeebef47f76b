using Dunefall.Content.Items;
using Dunefall.Content.Quests;
using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Places;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Tree;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content.Home;

/// <summary>The square south of the old tree, where the villagers eat together, and where they dance at the feast near
/// the end of the story.</summary>
static class Square
{
    public const string Feast = "Feast";
    public const string Tables = "Feast Tables";

    /// <summary>Name of the point at which the camera looks when the tables have been laid.</summary>
    public const string LaidTable = "Laid Table";

    const float SecondsPerBeat = 60f / 126;

    const float StoolDistance = 1.15f;

    /// <summary>Returns the tables, which are laid as soon as there is soup for everybody.</summary>
    public static SceneObject Lay() => new(Tables, active: false)
    {
        new SceneObject(LaidTable, at: new Vector3(-5.2f, 0, -3.3f)),
        Table(-6.3f, -3.6f, yaw: 20), Table(6.2f, -2.9f, yaw: -30),
        Prop.Plain("rug", -3.9f, -2.9f, yaw: 24), Prop.Plain("cushions", -3.9f, -2.9f, yaw: 84),
        Prop.Plain("rug_2", 3.7f, -2.9f, yaw: -24),
        // The poles of these buntings stand beside the customers' way to the market stall and between the boulders.
        Prop.Line("bunting", -7.6f, -8.8f), Prop.Line("bunting", 6.6f, -8.45f, yaw: -5),
    };

    /// <summary>Returns the feast, with a place for each villager.</summary>
    public static SceneObject Compose(Things village)
    {
        var onTheGround = new SceneObject("Places");
        var places = new Dictionary<string, Transform>
        {
            ["Edda"] = Place(-0.9f, -3.7f),
            ["Mira"] = Place(-2.8f, -4.3f),
            ["Joss"] = Place(2.8f, -4.3f),
            ["Wren"] = Place(-4, -5.5f),
            ["Ada"] = Place(4, -5.5f),
            ["Hugo"] = Place(-1.4f, -6.6f), ["Nils"] = Place(1.4f, -6.6f),
            ["Pip"] = Place(-3.2f, -7.1f),
            // Gus sits on the cushion behind the tea tray.
            ["Gus"] = Place(-4.25f, -2.1f),
            ["Tilda"] = Place(-5.2f, -4.2f, yaw: 270),
            ["Sol"] = Place(5, -3.6f, yaw: 60), ["Bram"] = Place(2.7f, -7.1f),
        };
        var hero = Place(0.8f, -3.5f);
        var gathering = new Gathering { places = places };
        var music = new AudioSource { clip = AudioClips.Find("music_feast"), loop = true, group = AudioGroup.Music };
        var end = new AudioSource { clip = AudioClips.Find("fanfare_end"), group = AudioGroup.Music };
        var tour = new CameraTour { crowd = places.Values };
        var feast = new Feast
        {
            saveKey = "moment_feast", gathering = gathering, tour = tour, music = music,
            fanfare = village.Get<TreeOfLife>(OldTree.Name).upgradeSound, lastTune = end, heroPlace = hero,
            overview = new(new(0, 47.5f, -44.6f), 42.6f, 3.5f, 2.5f),
            views =
            [
                new(new(-6, 7, -14.3f), 33, 4),
                new(new(6, 6.5f, -13.4f), 33, 8),
                new(new(0, 7.7f, -16.5f), 28, 3, 4.4f, Voice("Edda"), "npc_edda_says"),
                new(new(-3.4f, 7.5f, -16), 28, 2.5f, 4.8f, Voice("Gus"), "village_done"),
                new(new(0, 26, -25), 42, 5, 2),
            ],
        };
        var fireworks = Fireworks.Over(music, SecondsPerBeat,
            new(-4.5f, 4.2f, -3), new(4.5f, 4.6f, -3.5f), new(-1.5f, 3.8f, -6),
            new(7.5f, 5, 0), new(-7.5f, 4.8f, -1), new(2, 4, -5));
        var basin = village.Get<WaterCollector>("Water Basin");
        // Thirsty villagers may have left the basin empty, and the whole film would show it.
        feast.onMusic += _ => basin.AddWaterCount(basin.WaterCargo.GetFreeSlotsCount());
        feast.onMusic += Music.MakeRoom;
        feast.onAssemble += Customers.SendAway;
        feast.onMusic += seconds =>
        {
            fireworks.SetActive(true);
            feast.DelayCall(seconds, () => fireworks.SetActive(false));
        };
        return new SceneObject(Feast)
        {
            feast, tour, gathering, music, new HaltsWithGame { music = music }, end, onTheGround, fireworks,
        };

        // Most people face the camera.
        Transform Place(float x, float z, float yaw = 180)
        {
            var place = new SceneObject("Place", new Vector3(x, 0, z), yaw);
            onTheGround.Add(place);
            return place.transform;
        }

        Speech Voice(string name) => village[name].GetInChildren<Speech>(includeInactive: true)!;
    }

    static SceneObject Table(float x, float z, float yaw)
    {
        Vector3 size = new(1.6f, 1, 1.6f);
        Vector3 middle = new(0, 0.5f, 0);
        var table = Prop.Plain("table", x, z, yaw);
        // Each of the four stools is a spot where a villager can eat.
        foreach (float side in (ReadOnlySpan<float>)[45, 135, 225, 315])
        {
            var (sin, cos) = MathF.SinCos(side * Angles.ToRadians);
            table.Add(Spots.Stay(SmartObjectTag.KitchenIdle, "Eat at Table", StoolDistance * sin,
                StoolDistance * cos, side + 180,
                seconds: 14, Spots.SeatHeight, Held.Bowl));
        }
        table.Add(new SceneObject("Body", layer: Layers.Wall)
        {
            new CapsuleCollider { radius = 0.8f, height = 2, center = middle },
            new NavigationObstacle { size = size, center = middle },
        });
        return table;
    }
}
