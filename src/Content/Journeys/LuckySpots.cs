using Dunefall.Content.Items;
using Dunefall.Content.Journeys.Station;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys;

/// <summary>Small extra scenes beside the path. No step asks for them, and each hides a few coins. They get the name of
/// their cell, which tells their keys in saves apart.</summary>
static class LuckySpots
{
    public static readonly Func<string, SceneObject>[]
        Ranch = [Nest, CaughtWeed, Jug],
        Station = [static cell => Mineable.Suitcase.Standing(cell, 0, 0, yaw: 25), LampWithOwl, TicketMachine];

    /// <summary>A hen asleep on a nest. When the hero wakes her, she flies up from a few coins.</summary>
    static SceneObject Nest(string cell)
    {
        const float height = 0.12f;
        var coins = new SceneObject("Coins", active: false) { Find.Lying(Item.Coin, 3, default, "Nest " + cell) };
        var hen = Animal.SleepingHen(new Vector3(0, height, 0), yaw: 200);
        var voice = new AudioSource { spatialBlend = 1 };
        var shy = new Shy
        {
            source = voice, wings = [.. AudioClips.FindAll("wings"), .. AudioClips.FindAll("hen")],
            distance = 2.2f, speed = 6
        };
        shy.onFlight += isOff => coins.SetActive(isOff || coins.ActiveSelf);
        hen.Add(voice, shy);
        return new SceneObject("Nest") { Prop.Plain("nest", 0, 0, scale: 1.3f), coins, hen };
    }

    /// <summary>A tumbleweed that the wind has blown into the remains of a fence.</summary>
    static SceneObject CaughtWeed(string cell)
    {
        const float radius = 0.42f;
        var weed = Mineable.CaughtWeed.Standing(cell, 0, 0, yaw: 30);
        new Things(weed)["Steps"].transform.LocalPosition = new Vector3(0, radius, 0);
        return new SceneObject("Caught Weed") { weed, Prop.Solid("fence_broken", 0.2f, 0.4f, yaw: 8) };
    }

    /// <summary>A jug full of sand, with a few coins at its bottom.</summary>
    static SceneObject Jug(string cell)
    {
        var jug = Mineable.Jug.Standing(cell, 0, 0, yaw: 70);
        var coins = new SceneObject("Coins", active: false)
        {
            Find.Lying(Item.Coin, 2, default, "Jug " + cell),
        };
        jug.Get<ExtractableResource>()!.OnFall += () => coins.SetActive(true);
        return new SceneObject("Jug") { jug, coins };
    }

    /// <summary>A dark lamp on which an owl sits. When the hero comes near, the owl flies off, the lamp goes on, and
    /// the coins on which she sat fall down.</summary>
    static SceneObject LampWithOwl(string cell)
    {
        const float top = 2.62f;
        const float besideMetres = 0.9f;
        const float secondsToFall = 0.7f;
        var lamp = StationThings.Lamp(0, 0, burns: false);
        SceneObject wings = new("Wings", new Vector3(0, 0.28f, 0), active: false) { Wing(0), Wing(180) };
        SceneObject coins = new("Coins", new Vector3(besideMetres, top, -besideMetres), active: false)
        {
            Find.Lying(Item.Coin, 3, default, "Owl " + cell)
        };
        var hoot = new AudioSource { spatialBlend = 1 };
        var owl = new SceneObject("Owl", new Vector3(0, top, 0), yaw: 180)
        {
            new SceneObject("Body")
            {
                new Rocking { angles = new Vector3(0, 28, 0), seconds = 5 },
                new MeshView { model = "owl", isStatic = false }
            },
            wings, hoot,
        };
        var shy = new Shy { source = hoot, wings = [.. AudioClips.FindAll("wings"), .. AudioClips.FindAll("owl")] };
        owl.Add(shy);
        shy.onFlight += isOff =>
        {
            wings.SetActive(isOff);
            if (!isOff || coins.ActiveSelf)
                return;
            StationLamps.LightUp(lamp);
            coins.SetActive(true);
            coins.transform.TweenLocalMove(coins.transform.LocalPosition with { Y = 0 }, secondsToFall)
                .SetEase(Ease.OutBounce);
        };
        return new SceneObject("Lamp with Owl") { lamp, owl, coins };

        static SceneObject Wing(float yaw) => new("Wing", default, yaw)
        {
            new Rocking { angles = new Vector3(0, 0, 50), seconds = 0.28f },
            new MeshView { model = "owl_wing", isStatic = false },
        };
    }

    /// <summary>A ticket machine that gives its coins at the first blow and stays there, bent.</summary>
    static SceneObject TicketMachine(string cell)
    {
        var machine = Mineable.TicketMachine.Standing(cell, 0, 0);
        var bent = Prop.Plain("ticket_machine", 0, 0);
        bent.transform.LocalEulerAngles = new Vector3(-9, 14, 7);
        var empty = new SceneObject("Empty", active: false) { bent, Prop.Late(Prop.Post(0, 0, 0.5f)) };
        machine.Get<ExtractableResource>()!.OnFall += () => empty.SetActive(true);
        return new SceneObject("Ticket Machine") { machine, empty };
    }
}
