using Dunefall.Content.Effects;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Content.Journeys.Station;

/// <summary>What waits behind the station's gate, a method for each level.</summary>
static class StationPrizes
{
    /// <summary>Seconds for which the player watches the lamps of the station go on.</summary>
    public const float SecondsOfLamps = 7;

    /// <summary>Seconds for which the player watches the station turn green.</summary>
    public const float SecondsOfGreen = 6;

    /// <summary>Seconds for which the player watches the handcar roll in.</summary>
    public const float SecondsOfHandcar = 7;

    /// <summary>Seconds for which the player watches the coal wagon roll in.</summary>
    public const float SecondsOfFreight = 8;

    /// <summary>Seconds for which the player watches the dining wagon open.</summary>
    public const float SecondsOfTable = 7;

    /// <summary>Seconds for which the player watches the fireworks.</summary>
    public const float SecondsOfRockets = 11;

    public const string FreightChest = "Freight Chest";

    /// <summary>Seconds that the camera needs to fly to a surprise and back.</summary>
    const float FlightSeconds = 2;

    /// <summary>The visit in which the hero finds Hugo, who lies under a fallen wall, and Nils, who knocks in a locked
    /// wagon. Repairing the engine lights all lamps.</summary>
    public static void Hugo(SceneObject hall)
    {
        // The camera looks closer to Hugo, because upright screens wouldn't show him otherwise.
        new Things(hall)[Cells.Prize].transform.LocalPosition += new Vector3(-2.4f, 0, 0);
        var nils = new SceneObject("Wagon Guest", new Vector3(0, 0, -2), active: false)
        {
            Villager.Nils.Trapped(0, 0, yaw: 180)
        };
        // Nils steps down out of the wagon, which stands higher.
        var step = new Vector3(0, 0.8f, 0.5f);
        var knocking = PlaceSounds.Now("wagon_knock", 3, 7, silent: 30);
        hall.Add(
            new SceneObject("Engine Side", new Vector3(-5.4f, 0, -2.9f))
            {
                new MainGoalSpawn { Filter = MainGoalSpawnFilter.NPC },
                Villager.Hugo.Trapped(0, 0, yaw: 180, Mineable.FallenWall.Standing("Hugo", 0, -0.5f, yaw: 30)),
            },
            new SceneObject("Wagon Place", new Vector3(6.8f, 0, -0.9f))
            {
                nils, knocking,
                Repair.Of("Wagon", "Wagon", "OPEN", Recipe.OneKey, new Vector2(5, 2), () =>
                {
                    knocking.SetActive(false);
                    nils.SetActive(true);
                    var ground = nils.transform.LocalPosition with { X = BesideHero(nils.Parent!) };
                    nils.transform.LocalPosition = ground + step;
                    nils.transform.TweenLocalMove(ground, 0.4f).SetEase(Ease.OutBounce);
                    Sound(hall, "door_open");
                    DiNodeExternal.Get<FxService>()?.PlayPooled(nils.transform.Position, EffectList.DustRing.Name);
                }),
            },
            new SceneObject("Engine Place", new Vector3(-7.4f, 0, -0.8f))
            {
                Repair.Of("Engine", "Engine", "REPAIR", Recipe.EngineParts, new Vector2(5, 2.2f), () =>
                {
                    Sound(hall, "train_whistle");
                    StationLamps.LightUp();
                }, new Surprise(hall, new Vector3(4, 0, -17), 50, SecondsOfLamps - FlightSeconds)
                {
                    Opened = new Things(hall)["engine"],
                }),
            });
    }

    /// <summary>Returns where along a wagon somebody gets out, in metres east of its middle. On upright screens, he
    /// would be out of the picture farther away.</summary>
    static float BesideHero(SceneObject wagon)
    {
        const float besideMetres = 1.8f;
        const float halfLengthMetres = 2.4f;
        float hero = MakeWay.HeroEastOf(wagon);
        float beside = hero + besideMetres > halfLengthMetres ? hero - besideMetres : hero + besideMetres;
        return Math.Clamp(beside, -halfLengthMetres, halfLengthMetres);
    }

    /// <summary>The visit in which the hero finds the heart seed. It beats on the platform of the dark station; once he
    /// takes it, everything around it turns green.</summary>
    public static void Heart(SceneObject hall)
    {
        const float size = 2.4f;
        const float height = 0.7f;
        var seed = Find.Lying(Item.HeartSeed, 1, default, "Heart Seed");
        var beat = new AudioSource { spatialBlend = 1, minDistance = 6, maxDistance = 40 };
        var green = new SceneObject("Green", active: false)
        {
            Meadow.Spreading(-0.8f, 1, 0.5f, 9),
            Air.Flakes(-0.8f, 4, 0, 5, "#FFA2C6", "#FFEDF3", "#C73E80"),
        };
        // Flowers grow along the way back to the camp.
        ReadOnlySpan<Vector2> places =
            [new(1.4f, -11.4f), new(-1.5f, -20), new(1.6f, -26), new(-1.4f, -30.6f), new(4, -37.6f)];
        for (int i = 0; i < places.Length; i++)
        {
            var drift = new SceneObject("Drift", active: false)
            {
                Meadow.Spreading(places[i].X, places[i].Y, 0.1f, 1.8f)
            };
            green.Add(drift,
                new SceneObject("Later") { new DelayedEnable { delay = 1.5f + 0.6f * i, list = [drift] } });
        }
        hall.Add(green, new LampsByKey(),
            new Awaited(
                () => !seed.ActiveSelf,
                new Surprise(hall, new Vector3(-0.8f, 0, 0), 26, SecondsOfGreen - FlightSeconds),
                () =>
                {
                    beat.Enabled = false;
                    green.SetActive(true);
                }),
            new SceneObject("Platform Goal", new Vector3(-0.8f, StationThings.PlatformHeight, 2), scale: size)
            {
                new MainGoalSpawn(),
                new SceneObject("Heart")
                {
                    beat, new Beating { sound = beat, clips = AudioClips.FindAll("heart_beat") }, seed
                },
            });
        seed.Add(new SceneObject("Glow", new Vector3(0, height, 0))
        {
            new LampGlow { core = 0, radius = 1.3f, pool = 1.9f, height = height, colour = Colour.Hex("#FF6FA8") },
        });
    }

    /// <summary>A signal that the hero repairs with iron. Once he has dug the track free, a handcar that has been
    /// waiting for it rolls in.</summary>
    public static void Signal(SceneObject hall)
    {
        var things = new Things(hall);
        things["Hall Sand and Finds"].transform.LocalPosition = new Vector3(11, 0, 5.1f);
        things["H2"].transform.LocalPosition = new Vector3(6.2f, 0, -2.7f);
        var sand = things.Get<SandPlaneGameplay>("Hall Sand");
        const float track = StationThings.TrackZ;
        var car = RollingStock.Handcar(track);
        RaiseArm(hall, static () => { }, 2);
        hall.Add(car, RollingStock.Track(track), new Awaited(
            () => sand.IsCleaned,
            new Surprise(hall, new Vector3(4, 0, -1), 22, SecondsOfHandcar - FlightSeconds),
            () => RollingStock.RollIn(car, toX: 3.4f)));
    }

    /// <summary>A signal that the hero repairs with iron. As soon as its arm is up, a wagon rolls in with a chest that
    /// nobody has fetched.</summary>
    public static void Freight(SceneObject hall)
    {
        const float track = StationThings.TrackZ;
        const float there = 4.4f;
        const float beside = 2.6f;
        var car = RollingStock.CoalWagon(track);
        var chest = CarriedChest.On(car, FreightChest,
            Chest.Gold.OfLevel(Dress.Station.ChestLevel).Standing("Freight", 0, 0), height: 1.5f);
        hall.Add(car, RollingStock.Track(track));
        RaiseArm(
            hall,
            () => RollingStock.RollIn(car, there,
                () => CarriedChest.JumpOff(chest, hall.transform.Point(new Vector3(there, 0, track - beside)))),
            SecondsOfFreight - FlightSeconds);
    }

    /// <summary>Sets up the repair of the signal before the track. When its arm goes up, <paramref name="raised"/> runs
    /// while the camera watches for some seconds.</summary>
    static void RaiseArm(SceneObject hall, Action raised, float seconds)
    {
        var things = new Things(hall);
        var arm = things["Arm"];
        things["wagon"].SetActive(false);
        hall.Add(new SceneObject("Signal Place", new Vector3(3, 0, -5.9f))
        {
            new MainGoalSpawn { Filter = MainGoalSpawnFilter.Custom },
            Repair.Of("Signal", "Signal", "REPAIR", Recipe.SignalArm, new Vector2(1.4f, 1.4f), () =>
            {
                Sound(arm, "signal_swings");
                arm.Get<Rocking>()!.Enabled = false;
                arm.transform.TweenLocalRotate(new Vector3(0, 0, -60), 1.2f).SetEase(Ease.OutBack);
                raised();
            }, new Surprise(arm, default, 15, seconds)),
        });
    }

    /// <summary>A nailed-up wagon in the place of the engine. When the hero breaks its boards, the rockets in it go
    /// off.</summary>
    public static void Rockets(SceneObject hall)
    {
        const float west = -6.7f;
        const float east = 6.9f;
        const float track = StationThings.TrackZ;
        var things = new Things(hall);
        things["wagon"].SetActive(false);
        things["engine"].transform.LocalPosition = new Vector3(east, 0, track);
        var wagon = Fireworks.Wagon(west, track);
        var chest = GoldChest(hall, Chest.Treasure, new Vector3(-3.9f, 0, -4));
        var boards = new SceneObject("Wagon Boards", new Vector3(west, 0.8f, track - 1.15f))
        {
            Mineable.WagonBoards.Standing("Station", 0, 0)
        };
        var planks = boards.GetInChildren<ExtractableResource>(includeInactive: true)!;
        var show = new Surprise(hall, new Vector3(-1.6f, 0, 1.6f), 30, SecondsOfRockets - FlightSeconds)
        {
            Opened = wagon,
        };
        hall.Add(wagon, boards, new Awaited(() => planks.IsDestructed, show, () => Fireworks.GoOff(wagon, chest)));
    }

    /// <summary>A locked dining wagon. The donkey that has eaten there couldn't get out again.</summary>
    public static void Diner(SceneObject hall)
    {
        var donkey = Animal.Tame(Animal.Donkey(0, 0, 160), speed: 5);
        var wagon = DiningWagon.Standing(6.8f, StationThings.TrackZ, donkey);
        var chest = GoldChest(hall, Chest.Gold, new Vector3(6.8f, 0, -4.5f));
        new Things(hall)["wagon"].SetActive(false);
        var voice = PlaceSounds.Now("donkey", 4, 9, silent: 30);
        hall.Add(wagon, new SceneObject("Wagon Place", wagon.transform.LocalPosition)
        {
            voice,
            Repair.Of("Wagon", "Wagon", "OPEN", Recipe.OneKey, new Vector2(5, 2), () =>
            {
                voice.SetActive(false);
                DiningWagon.Open(wagon, chest, donkey.Get<Following>()!);
            }, new Surprise(wagon, new Vector3(0, 0, -1.5f), 16, SecondsOfTable - FlightSeconds)),
        });
    }

    /// <summary>Makes a chest that stays hidden until its surprise reveals it.</summary>
    static SceneObject GoldChest(SceneObject hall, Template kind, Vector3 at)
    {
        var chest = new SceneObject(Cells.GoldChest, at, active: false)
        {
            new MainGoalSpawn(),
            kind.OfLevel(Dress.Station.ChestLevel).Standing("Wagon", 0, 0),
        };
        hall.Add(chest);
        return chest;
    }

    static void Sound(SceneObject place, string clip)
    {
        var source = new AudioSource { clip = AudioClips.Find(clip) };
        place.Add(new SceneObject(clip) { source });
        source.Play();
    }
}
