/*
 * Lets a complete hero mine rocks: the sensor gathers resources within its radius, the aim angle
 * picks the targets, and the reach angle decides what a strike hits. The constructor wires the
 * hero once for each test, with mining switched off. Tests place rocks, run a few frames so that
 * the sensor notices them, enable mining and raise the animation event that stands for one strike.
 * Without those frames, the sensor may still work with the scene as it was before.
 */
using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.View;
using Xunit;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Game.Tests.Player;

/// <summary>Tests mining with a hero who stands at the origin and looks north.</summary>
public sealed class MiningTests : OnStage
{
    /// <summary>
    /// Shared by all tests, so none may change it. The three tiers allow the slot levels 0 to 2.
    /// </summary>
    static readonly EquipmentItem pickaxe = new() { name = "Pickaxe", tiers = [new(), new(), new()] };

    /// <summary>
    /// Hard Rock needs a pickaxe of level 2. The name of the template is what a rock is compared
    /// with.
    /// </summary>
    readonly ResourcesToolsRequirements tools =
        new() { requirements = [new(pickaxe, 2, new Template("Hard Rock", () => new SceneObject()))] };
    readonly CharacterInventory bag =
        new() { root = new InventoryRoot { elements = [pickaxe] }, collectionExternalKey = "" };
    /// <summary>
    /// The aim is for choosing targets and the reach for the area of a strike. They are separate
    /// objects, because their angles differ: 160 and 100 degrees.
    /// </summary>
    readonly VisionAngle aim = new();
    readonly VisionAngle reach = new();
    readonly Player_ResourceTrigger sensor;
    readonly PlayerAnimationEvents events = new();
    readonly GameplayAttributes attributes = new();
    readonly ExtractionBehaviour mining;
    readonly MovementEngine engine;

    public MiningTests()
    {
        sensor = new Player_ResourceTrigger { closestTargetVision = aim, extractSplashHitArea = reach };
        mining = new ExtractionBehaviour { resourcesToolsRequirements = tools };
        var body = new Rigidbody { useGravity = false };
        var feet = new SceneObject("Feet");
        var ground = new GroundChecker { checkGroundPivot = feet.transform };
        engine = new MovementEngine { rg = body, groundChecker = ground };
        var node = new DiNode();
        var hero = new SceneObject("Hero")
        {
            node,
            new PlayerRoot
            {
                playerConfig = new PlayerConfig
                {
                    extractionBaseRadius = 4, extractionBaseTriggerAngle = 160, extractionBaseHitSplashAngle = 100
                },
            },
            attributes, bag, new CharacterEquipment(), body, ground, engine,
            new BehaviourContainer { behaviours = [new(mining, Enabled: false)] },
            new SyncSpeedInstruction(),
            new SceneObject("Figure")
            {
                new Animator
                {
                    controller = new AnimatorController
                    {
                        parameters =
                        [
                            AnimatorParameter.Bool("extract"),
                            AnimatorParameter.Bool("switch"),
                            AnimatorParameter.Int("tool_id"),
                        ],
                        layers = [new AnimatorLayer("Body") { states = [new("Stand"), new("Extract Hand Stop")] }],
                    },
                },
                events,
            },
            new SceneObject("Sensor")
            {
                new SphereCollider { radius = 1, isTrigger = true },
                sensor,
                new SceneObject("Aim") { aim },
                new SceneObject("Reach") { reach },
            },
            feet,
        };
        // The node gets the hero and all his components, even inactive ones, before he enters the
        // stage, so that nothing is missing when the components start. A part that is added to the
        // hero later has to be registered separately.
        node.references.Add(hero);
        foreach (var part in hero.GetAllInChildren<Component>(includeInactive: true))
            node.references.Add(part);
        stage.Add(hero);
    }

    /// <summary>
    /// A rock has 4 health and a strike takes 1, so its Value falls by 0.25 each time. The name
    /// decides whether the tool requirement applies.
    /// </summary>
    ExtractableResource Place(float x, float z, string name = "Rock", int priority = 0)
    {
        var rock = Rock.Compose(pieces: 2, health: 4, name: name);
        rock.targetPriority = priority;
        rock.sceneObject.transform.Position = new Vector3(x, 0, z);
        stage.Add(rock.sceneObject);
        return rock;
    }

    [Fact]
    public void A_hero_who_has_never_mined_reaches_as_far_as_his_settings_say() =>
        Assert.Equal((4, 160, 100), (sensor.radius, aim.visionAngle, reach.visionAngle));

    [Fact]
    public void The_hero_strikes_the_nearest_of_the_resources_with_the_highest_priority_in_front_of_him()
    {
        var near = Place(0, 2);
        var far = Place(1, 3);
        var behind = Place(0, -2);
        stage.Frames(3);
        Assert.Equal([near, far], sensor.FindTargetsSortedByDistance());
        // The rock behind the hero is within the radius of 4 and is counted, but it lies outside
        // the 80 degrees to each side in which he finds targets.
        Assert.Equal(3, sensor.GetCount());

        // This one is about 3.5 metres away, farther than both others, but its priority excludes
        // them altogether.
        var important = Place(-1, 3.4f, priority: 1);
        stage.Frames(3);
        Assert.Equal([important], sensor.FindTargetsSortedByDistance());

        // A locked resource is passed over at once, without another frame, and the next best takes
        // its place.
        important.LockExtraction.Add(this);
        Assert.Same(near, sensor.FindMelee());
        important.LockExtraction.Clear();
        stage.Frames(3);
        Assert.Same(important, sensor.FindMelee());

        // The resource leaves the radius while it is locked. It must be forgotten even so, and not
        // come back once the lock is gone.
        important.LockExtraction.Add(this);
        important.transform.Position = new Vector3(0, 0, 30);
        stage.Frames(3);
        important.LockExtraction.Clear();
        Assert.DoesNotContain(important, Enumerable.Range(0, sensor.GetCount()).Select(sensor.GetMineResource));
        Assert.NotNull(behind);
    }

    /// <summary>With the keyboard, the hero often stops with his back to a resource.</summary>
    [Fact]
    public void A_hero_who_sees_all_around_finds_a_resource_exactly_behind_him()
    {
        var behind = Place(0, -2);
        // Exactly behind means 180 degrees, the very limit of a full circle.
        aim.SetAngle(360);
        stage.Frames(3);
        Assert.Same(behind, sensor.FindMelee());
    }

    [Fact]
    public void The_hero_cannot_strike_a_resource_behind_a_wall()
    {
        (sensor.checkObstacles, sensor.obstaclesMask) = (true, LayerMask.Of(Layers.Wall));
        // Both rocks are within reach, at about 3 and 3.8 metres. The wall ends at x = 0, so it
        // cuts the line to the first, which passes it at about x = -0.16, but not the line to the
        // second on the right.
        var beyond = Place(-0.3f, 3);
        var free = Place(1.5f, 3.5f);
        stage.Frames(3);
        Assert.Equal([beyond, free], sensor.FindTargetsSortedByDistance());
        stage.Add(new SceneObject("Wall", at: new Vector3(-1, 0, 1.6f), layer: Layers.Wall)
        {
            new BoxCollider { size = new Vector3(2, 3, 0.5f) }
        });
        stage.Frames(3);
        Assert.Equal([free], sensor.FindTargetsSortedByDistance());
    }

    [Fact]
    public void A_strike_hits_everything_in_front_of_the_hero_and_he_stops_when_nothing_is_left()
    {
        var left = Place(-0.7f, 2);
        var right = Place(0.7f, 2);
        // Lies at about 67 degrees: within the 80 of the aim, so it is a target, but outside the
        // 50 of the reach, so strikes miss it.
        var beside = Place(2.8f, 1.2f);
        stage.Frames(3);
        mining.enabled = true;
        Assert.True(attributes.HasTag(GameplayTag.CharacterInAction));
        events.OnExtraction();
        Assert.Equal((0.75f, 0.75f, 1f), (left.Value, right.Value, beside.Value));
        for (int i = 0; i < 3; i++)
            events.OnExtraction();
        Assert.True(left.IsFelled() && right.IsFelled());
        // Moved in front of the hero, it keeps him at work after the other two are gone. Four more
        // strikes fell it, and then mining switches itself off and takes back the tag.
        beside.transform.Position = new Vector3(0, 0, 2);
        stage.Frames(3);
        Assert.True(mining.enabled);
        for (int i = 0; i < 4; i++)
            events.OnExtraction();
        Assert.False(mining.enabled);
        Assert.False(attributes.HasTag(GameplayTag.CharacterInAction));
    }

    [Theory]
    [InlineData("Hard Rock (3)", 0, -1, false)]
    [InlineData("Hard Rock (3)", 1, -1, false)]
    [InlineData("Hard Rock(Clone)", 2, -1, true)]
    [InlineData("HardRock", 2, 3, false)]
    [InlineData("Hard Rock", 3, 3, true)]
    [InlineData("Hard Rock", 0, 0, true)]
    [InlineData("Soft Rock", 0, 3, true)]
    public void A_rock_breaks_only_under_a_pickaxe_of_the_level_that_it_needs(string name, int pickaxeLevel,
        int rockLevel, bool breaks)
    {
        if (pickaxeLevel > 0)
        {
            var slot = new EquipmentItemSlot(pickaxe);
            // Slots count levels from 0, the rows of this test from 1, where 0 means that he has
            // no pickaxe.
            slot.SetLevel(pickaxeLevel - 1);
            bag.AddCustomTypeItem(slot);
        }
        var rock = Place(0, 2, name);
        // With -1 the table's level 2 applies, otherwise the rock's own: 3 is too much for a
        // pickaxe of level 2, and 0 needs none. Soft Rock is not in the table, so it breaks even
        // with 3. Copy suffixes and a missing space do not hide a name from the table.
        rock.reqLvl = rockLevel;
        stage.Frames(3);
        mining.enabled = true;
        events.OnExtraction();
        Assert.Equal(breaks, rock.Value < 1);
        Assert.Equal(breaks, tools.IsResourceRequrimentPassed(bag, rock));
    }

    [Theory]
    [InlineData("Hard Rock", "Pickaxe")]
    [InlineData("Rubble", "Pickaxe")]
    [InlineData("Rubble", "Super Pickaxe")]
    public void The_hero_puts_his_tool_on_once_and_keeps_it_on(string resource, string tool)
    {
        bag.AddCustomTypeItem(new EquipmentItemSlot(pickaxe));
        // The better tool comes second into the bag, and the hero has to prefer it even where the
        // resource requires nothing.
        if (tool != pickaxe.name)
            bag.AddCustomTypeItem(new EquipmentItemSlot(new EquipmentItem { name = tool, tiers = [new()] }));
        var changes = new List<string>();
        var equipment = bag.sceneObject.Get<CharacterEquipment>()!;
        equipment.OnEquipmentAdded += (slot, _) => changes.Add($"puts on {slot.Data.name}");
        equipment.OnEquipmentRemoved += slot => changes.Add($"takes off {slot.Data.name}");
        Place(0, 2, resource);
        stage.Frames(3);
        for (int i = 0; i < 3; i++)
        {
            mining.enabled = true;
            mining.enabled = false;
        }
        // Three rounds of mining leave a single entry, so stopping does not take the tool off and
        // starting again does not put it on anew.
        Assert.Equal([$"puts on {tool}"], changes);
    }

    [Fact]
    public void The_hero_slows_down_to_his_digging_speed_and_follows_its_changes()
    {
        var speed = engine.Get<SyncSpeedInstruction>()!;
        stage.Frames();
        Assert.Equal(5, engine.CurrentSpeed);
        speed.SmoothTransition(Attribute.DiggingSand_MovementSpeed, 0.5f);
        stage.Frames(14);
        // Roughly halfway from 5 to 2. An even change over half a second would be 0.1 a frame.
        Assert.Equal(3.5f, engine.CurrentSpeed, 0.06f);
        speed.SmoothTransition(Attribute.MovementSpeed, 0.5f);
        // A transition that is reversed midway starts from the present speed and jumps to neither
        // end.
        Assert.Equal(3.5f, engine.CurrentSpeed, 0.15f);
        speed.SmoothTransition(Attribute.DiggingSand_MovementSpeed, 0.5f);
        stage.Run(0.5);
        Assert.Equal(2, engine.CurrentSpeed);
        attributes.Find(Attribute.DiggingSand_MovementSpeed)!.baseValue = 3;
        // A new base value counts at once, without a frame. The walking speed below has no effect
        // while the digging speed is in force.
        Assert.Equal(3, engine.CurrentSpeed);
        attributes.Find(Attribute.MovementSpeed)!.baseValue = 9;
        Assert.Equal(3, engine.CurrentSpeed);
    }
}
