using Dunefall.Content.Effects;
using Dunefall.Content.Quests;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Sound;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Sounds;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content.Home;

/// <summary>The last scene of the story, once there is nothing left to build: the hero walks from the gate up to the
/// old tree, and the whole village lines the street.</summary>
static class MainStreet
{
    public const string Ovation = "Ovation";

    /// <summary>Metres from the middle of the street to the people on either side.</summary>
    const float KerbDistance = 1.9f;
    const float FirstPairZ = -19.6f;
    const float LastPairZ = -4.1f;

    const float SecondsPerBeat = 0.8f;

    /// <summary>The villagers in pairs, in the order in which the hero passes them. Each has a place near the old tree,
    /// where he stands beside the hero at the end.</summary>
    static readonly (string name, float x, float z)[] guests =
    [
        ("Pip", -3.9f, -5.4f), ("Gus", 3.9f, -5.4f),
        ("Sol", -2.65f, -5.8f), ("Edda", 2.65f, -5.8f),
        ("Nils", -3.7f, -3.9f), ("Hugo", 3.7f, -3.9f),
        ("Wren", -1.65f, -5.2f), ("Ada", 1.65f, -5.2f),
        ("Tilda", -2.6f, -3.1f), ("Joss", 2.6f, -3.1f),
        ("Bram", -1.3f, -2.6f), ("Mira", 1.3f, -2.6f),
    ];

    public static SceneObject Compose(Things village, SceneObject hero)
    {
        var onTheGround = new SceneObject("Places");
        var places = new Dictionary<string, Transform>();
        var round = new Dictionary<string, Transform>();
        float betweenPairs = (LastPairZ - FirstPairZ) / ((guests.Length - 1) / 2);
        for (int i = 0; i < guests.Length; i++)
        {
            var (name, x, z) = guests[i];
            int side = i % 2 == 0 ? -1 : 1;
            // The villagers look half towards the hero and half towards the camera.
            places[name] = Place(side * KerbDistance, FirstPairZ + i / 2 * betweenPairs, yaw: 180 + side * 55);
            round[name] = Place(x, z, yaw: 180 + side * 12);
        }
        var gathering = new Gathering { places = places, isForMeal = false };
        var tour = new CameraTour();
        var music = new AudioSource { clip = AudioClips.Find("fanfare_end"), group = AudioGroup.Music };
        var fireworks = Fireworks.Over(music, SecondsPerBeat,
            new(-4.5f, 4.2f, -16), new(4.5f, 4.6f, -14), new(-4.5f, 4.2f, -8),
            new(4.5f, 4.6f, -9), new(-4.5f, 5, -2), new(4.5f, 4, -3));
        var mira = village["Mira"].GetInChildren<Speech>(includeInactive: true)!;
        var ovation = new Ovation
        {
            gathering = gathering, round = round, tour = tour, music = music,
            fireworks = fireworks, greetingFxName = EffectList.Confetti.Name,
            from = Place(0, -33.5f, yaw: 0), to = Place(0, -3.4f, yaw: 180),
            village =
            [
                new(new(-26, 20, -20.3f), 42, 4, 0.5f), new(new(0, 25.5f, 3), 42, 3, 0.5f), new(new(27, 17, -16), 42, 3)
            ],
            // The camera shows the gate as it did on the hero's first day.
            start = new(new(0, 14.5f, -44), 47, 3),
            street = new(new(0, 7.6f, -11), 34, 8, Companion: hero.transform),
            end = new(new(0, 7, -15.4f), 27, 1, 4.5f, mira, "village_thanks"),
        };
        ovation.onMusic += Music.MakeRoom;
        ovation.onAssemble += Customers.SendAway;
        return new SceneObject(Ovation)
        {
            ovation, gathering, tour, music, new HaltsWithGame { music = music }, onTheGround, fireworks,
        };

        Transform Place(float x, float z, float yaw)
        {
            var place = new SceneObject("Place", new Vector3(x, 0, z), yaw);
            onTheGround.Add(place);
            return place.transform;
        }
    }
}
