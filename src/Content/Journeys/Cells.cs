using Dunefall.Content.Gifts;
using Dunefall.Content.Machines;
using Dunefall.Content.Mining;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Goals;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys;

/// <summary>Makes the seven kinds of cells from which all levels are built, 20 by 20 metres each. Positions are
/// relative to the middle of the cell. Streets of neighbouring cells meet at their border.</summary>
static class Cells
{
    /// <summary>Name of the place in the hall that the camera shows when the hero arrives.</summary>
    public const string Prize = "Prize";

    /// <summary>Name of the hall's gold chest. The hero can't reach it before he has opened whatever holds
    /// it.</summary>
    public const string GoldChest = "Prize Chest";

    /// <summary>Ground before the door that is never covered with sand. The hero stands there while he works, such as
    /// at a fire, and with a full bag he couldn't dig himself out.</summary>
    static readonly Strip beforeTheDoor = new(0, 7.9f, 0, 7.9f, 1.4f);

    static readonly Vector2[] scrap =
    [
        new(-3.2f, -0.6f), new(-7.2f, -0.8f), new(-2.8f, -7.4f), new(3.6f, -7.2f),
        new(7.2f, -7.2f), new(6.2f, 8.6f), new(-8.3f, -5.9f), new(3.2f, 8.6f),
    ];
    static readonly Vector2[] grove =
    [
        new(-5.6f, 2.6f), new(-2.4f, 1), new(-7.2f, -0.2f), new(-7.2f, -7.2f),
        new(-3.4f, -7.2f), new(3.4f, -7.2f), new(7.2f, -7.2f), new(5, 7.8f),
    ];

    /// <summary>The dune's four hiding places, D1 to D4. Each holds a chest, a key or a few coins.</summary>
    static readonly Vector2[] dune = [new(-5, 4.6f), new(5, 5), new(-4.8f, -4.8f), new(4.4f, -3.4f)];

    /// <summary>Where the small extra scene stands in each kind of cell. Its place in the hall depends on the
    /// dress.</summary>
    static readonly (char kind, Vector2 place)[] lucky =
    [
        ('C', new(8, 3)), ('P', new(7, -7.2f)), ('S', new(-1.6f, 8.8f)),
        ('G', new(1.8f, 8.2f)), ('W', new(8.6f, 1.6f)), ('H', default),
    ];

    public static SceneObject Compose(char kind, Dress dress, Plan plan)
    {
        var cell = Build(kind, dress, plan);
        int number = Array.FindIndex(lucky, one => one.kind == kind);
        if (number < 0 || dress.SmallScenes.Length == 0)
            return cell;
        // Neighbouring cells and consecutive levels get different scenes, but a level always gets the same ones.
        var spot = dress.SmallScenes[(number + plan.Name[^1]) % dress.SmallScenes.Length](cell.name);
        var place = kind == 'H' ? dress.HallLuckySpot : lucky[number].place;
        spot.transform.LocalPosition = new Vector3(place.X, 0, place.Y);
        cell.Add(spot);
        return cell;
    }

    static SceneObject Build(char kind, Dress dress, Plan plan) => kind switch
    {
        'C' => Camp(dress, plan),
        'P' => new("Passage")
        {
            dress.Passage(),
            // If there is no door, the sand itself closes the gap in the wall.
            plan.Door == DoorType.None ? Sand("Passage", dress, new(0, 6.6f), 16, 10, 30)
                : Sand("Passage", dress, new(0, 5.6f), 16, 8, 20, SandField.Side.North, free: beforeTheDoor),
            ChestAt("P1", -4.6f, 5), Machine.Sieve.Standing("Sieve", -5.6f, -7, yaw: 270),
            Doors.At(new(0, 9.8f), plan.Door),
        },
        'S' => new("Scrap")
        {
            dress.Scrap(),
            Sand("Scrap", dress, new(-5.6f, 5.4f), 6, 6, 8),
            ChestAt("S1", -6.4f, 6.2f),
            ChestAt("S2", -7.9f, -7.6f),
            Hiding.Place("Scrap Key", new(5, 1.2f), plan.Hides(kind)),
            Things("Scrap", scrap, dress.ScrapHeap, plan), Fold(dress, opensNorth: plan.Name[^1] % 2 == 0),
        },
        'D' => Dune(dress, plan),
        'G' => Grove(dress, plan),
        'W' => Wreck(dress, plan),
        _ => Hall(dress, plan),
    };

    static SceneObject Camp(Dress dress, Plan plan)
    {
        var camp = new SceneObject("Camp") { dress.Camp(plan.IsCampBuried), plan.Camp() };
        if (plan.IsCampBuried)
            camp.Add(Sand("Camp", dress, new(-2.4f, 1.8f), 12, 8, 16), ChestAt("C1", -1.4f, -0.4f));
        if (plan.HidesAnything)
            camp.Add(Board.Standing(2.5f, -2.7f, dress, plan));
        return camp;
    }

    static SceneObject Grove(Dress dress, Plan plan)
    {
        var things = Things("Grove", grove, dress.Thicket, plan);
        // The first thing closes the only gap in a hedge, so it must not grow back behind the hero. Nobody travels
        // before he can break it.
        var barrier = things.GetInChildren<ExtractableResource>(includeInactive: true)!;
        barrier.felledStateDuration = 0;
        barrier.navigationObstacle!.area = GroundKinds.Breakable;
        return new("Grove")
        {
            dress.Grove(),
            Sand("Grove", dress, new(5.6f, 2), 6, 7, 8),
            ChestAt("G1", 6, 3.4f),
            Hiding.Place("Grove Key", new(-5.6f, 5.6f), plan.Hides('G')),
            things,
        };
    }

    static SceneObject Dune(Dress dress, Plan plan)
    {
        var cell = new SceneObject("Dune")
        {
            dress.Dune(plan.IsHallBesideDune), Sand("Dune", dress, default, 16, 16, 30)
        };
        int marks = 0;
        for (int i = 0; i < dune.Length; i++)
        {
            string place = $"D{i + 1}";
            bool isKey = plan.KeyInDune == place && plan.Hides('D');
            cell.Add(ChestAt(place, dune[i].X, dune[i].Y),
                Hiding.Mark(isKey ? dress.Marks[^1] : dress.Marks[marks++], dune[i]));
            if (isKey && dress.OverTheKey is { } glow)
                cell.Add(glow(dune[i]));
            if (!Array.Exists(plan.Chests, one => one.place == place))
                cell.Add(Hiding.Place("Dune Find " + place, dune[i], isKey));
        }
        return cell;
    }

    static SceneObject Wreck(Dress dress, Plan plan)
    {
        const int keyWreck = 1;
        var chimney = new Vector3(0.72f, 1.6f, 0);
        var wrecks = Things("Wreck", dress.Engines, [Mineable.IronWreck], plan, dress.EngineTurnDegrees);
        var cell = new SceneObject("Wreck")
        {
            dress.Wreck(), Sand("Wreck", dress, new(5, 5.8f), 7, 5, 8),
            ChestAt("W1", 5.2f, 6.4f), ChestAt("W2", -6.6f, 6.6f),
            wrecks, Offers.SuperPickaxe(1.8f, -3.4f),
        };
        if (plan.Hides('W'))
            cell.Add(Hiding.KeyIn(wrecks.transform.Children[keyWreck].sceneObject, "Wreck Key", chimney));
        return cell;
    }

    static SceneObject Hall(Dress dress, Plan plan)
    {
        var near = dress.HallChests[0];
        var far = dress.HallChests[1];
        var hall = new SceneObject("Hall")
        {
            dress.Hall(),
            new SceneObject(Prize, new Vector3(0, 0, -1)),
            Sand("Hall", dress with { Finds = dress.FieldFinds ?? dress.Finds }, dress.HallSand, 8, 4, 12),
            ChestAt("H1", near.X, near.Y),
            ChestAt("H2", far.X, far.Y),
            ChestAt("H3", dress.HallSand.X - 1.8f, dress.HallSand.Y),
        };
        plan.Prize(hall);
        if (plan.IsStory)
            hall.Add(new SceneObject("Quests") { new QuestGroup { levelName = plan.Name, steps = plan.Steps } });
        return hall;
    }

    /// <summary>Makes a field of sand that any vacuum can dig. How heavy the sand is depends on the level.</summary>
    static SceneObject Sand(string cell, Dress dress, Vector2 middle, int width, int depth, int gives,
        SandField.Side walls = default, Strip? free = null) =>
        new SandField
        {
            name = cell + " Sand", x = middle.X, z = middle.Y, width = width, depth = depth,
            sand = gives, finds = dress.Finds, walls = walls, clearings = free is null ? [] : [free.Value],
        }.Compose();

    static SceneObject ChestAt(string name, float x, float z) =>
        new(name, new Vector3(x, 0, z)) { new SaveKeysGroup { groupKey = name }, new ChestSpawn() };

    static SceneObject Things(string cell, Vector2[] places, Template[] kinds, Plan plan, float turn = 77)
    {
        var all = new SceneObject(cell + " Things");
        for (int i = 0; i < places.Length; i++)
        {
            var thing = kinds[i % kinds.Length].Standing($"{cell} {i + 1}", places[i].X, places[i].Y, yaw: i * turn);
            if (!plan.GrowsBack)
                thing.Get<ExtractableResource>()!.felledStateDuration = 0;
            all.Add(thing);
        }
        return all;
    }

    /// <summary>A fenced square in the scrap cell. The player sees at once what lies in it, but has to find the side
    /// that is open.</summary>
    static SceneObject Fold(Dress dress, bool opensNorth) => new("Fold")
    {
        dress.Fence(2.2f, -0.8f, 2.2f, 5.2f),
        dress.Fence(2.2f, -0.8f, 7.8f, -0.8f),
        CellGround.IntoFold(opensNorth),
        opensNorth ? dress.Fence(7.8f, -0.8f, 7.8f, 5.2f) : dress.Fence(2.2f, 5.2f, 7.8f, 5.2f),
    };
}
