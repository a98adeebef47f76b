/*
 * Fills the ranch's hall with what one visit needs: trapped Wren and the mill, the leaning silo,
 * the penned donkey or the chained barn. Wren and Silo work on a hall directly, while Donkey and
 * Barn first take a detail of the visit and return the action that does so. They add named
 * objects, which the goals in RanchStories look up, and hook callbacks to breaking and repairing
 * that start the tweens, sounds and surprises. Progress such as the silo's lean lives in locals
 * that these callbacks capture, so each built hall has its own.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys;

/// <summary>What waits behind the ranch's gate, visit by visit.</summary>
static class RanchPrizes
{
    /// <summary>
    /// Shared by the barn doors, the silo's lean and the scarecrow, which takes twice as long.
    /// </summary>
    const float SecondsToTurn = 1.6f;

    /// <summary>Wren under two beams; a mill that lacks wood; and the seeds at which the scarecrow points when the wind comes back.</summary>
    public static void Wren(SceneObject hall)
    {
        // The hall must already hold the scarecrow when this runs. The windmill is looked up only
        // when the repair is done.
        var things = new Things(hall);
        things["scarecrow"].transform.LocalEulerAngles = new Vector3(0, 70, 0);
        // The repair named "Mill" is what the step "bring_wood" waits for. Repair runs Turn after
        // the surprise when the hero has just finished the work, but at once if the mill was
        // repaired before, so it runs again without the camera.
        hall.Add(
            new SceneObject("Barn Door", new Vector3(0.6f, 0, -2.4f))
            {
                new MainGoalSpawn { Filter = MainGoalSpawnFilter.NPC },
                Villager.Wren.Trapped(
                    0,
                    0,
                    yaw: 180,
                    Mineable.Beams.Standing("Wren 1", -0.3f, -0.4f, yaw: 20),
                    Mineable.Beams.Standing("Wren 2", 0.5f, -0.2f, yaw: 100)),
            },
            new SceneObject("Mill Place", new Vector3(-6, 0, 2.2f))
            {
                Repair.Of(
                    "Mill",
                    "Mill",
                    "REPAIR",
                    Recipe.MillSails,
                    new Vector2(2.6f, 2.6f),
                    () => Turn(things["windmill"], things["scarecrow"]),
                    new Surprise(hall, new Vector3(-1.5f, 0, 0), 30, 4)),
            },
            Find.Lying(Item.Seeds, 1, new Vector3(-7.2f, 0, -7.6f), "Seeds"),
            // From the crossing to the key, which she can't carry. A fence doesn't hold her back.
            RanchThings.HenTracks(new(-1.6f, -21.6f), new(-8, -22.2f), new(-13.4f, -22), new(-15.6f, -19.8f)), RanchThings.Hen(-16.6f, -18, 160));
    }

    /// <summary>It leans further with each quarter, and is full of corn.</summary>
    public static void Silo(SceneObject hall)
    {
        const float lean = 13;
        const int quarters = 4;
        // The hall's own silo is only scenery. It is hidden because a breakable one takes over.
        new Things(hall)["silo"].SetActive(false);
        var silo = Mineable.Silo.Standing("Ranch", 0, 0);
        var old = new SceneObject("Old Silo", new Vector3(8, 0, 4.4f)) { new MainGoalSpawn { Filter = MainGoalSpawnFilter.Custom }, silo };
        var rain = new ParticleEffect
        {
            kind = new ParticleKind
            {
                Model = "i_corn", PerSecond = 14, Length = 2.4f, Life = 1.5f, Size = 0.8f,
                Radius = 1.2f, Outwards = 2.6f, Upwards = 4.5f, Gravity = 9,
            },
            playOnEnable = false,
        };
        var creak = new AudioSource { spatialBlend = 0.5f };
        old.Add(creak, new SceneObject("Corn", at: new Vector3(0, 4, 0)) { rain });
        var health = silo.Get<ExtractableResource>()!;
        silo.Get<ResourceDrops>()!.jumpSettings = Resource.Hop with { Duration = 1.1f, JumpHeight = 5, DropRadiusRange = new Vector2(1.1f, 2.1f) };
        // Number of leaning stages reached so far, which is also the lowest quarter of damage that
        // still moves the silo.
        int leaning = 0;
        Lean(0);
        health.onDamaged += _ => Lean((int)((1 - health.GetHealthNormalized()) * quarters));
        health.onFelledNotLoaded += _ => new Surprise(old, new Vector3(-3, 0, -3), 24, 2.5f).Show(rain.Play);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-8.8f, -1.6f), (3.4f, -3), (9, -2.8f), (5.8f, -7), (2.4f, -7.6f)])
            hall.Add(RanchThings.Hen(x, z, x * 50));
        hall.Add(old);

        // Damage is cut down to whole quarters, and only a new quarter tilts the silo. The call
        // with 0 gives 13 * 1 / 4 = 3.25 degrees without a groan. At 70% health, 0.3 * 4 = 1.2
        // becomes quarter 1: 6.5 degrees and a groan. At 60% it is still quarter 1, now below the
        // stored 2, so nothing happens. A heavy blow may skip stages.
        void Lean(int quarter)
        {
            if (quarter < leaning)
                return;
            leaning = quarter + 1;
            health.stepsParent.TweenLocalRotate(new Vector3(-0.4f, 0, 1) * lean * leaning / quarters, SecondsToTurn).SetEase(Ease.OutBounce);
            if (quarter > 0)
                creak.PlayOneShot(AudioClips.FindAll("silo_groans").PickOther());
        }
    }

    /// <summary>All hens of the ranch come running to where corn has grown, each to a place of her own.</summary>
    public static GameAction CallHens(Things things) => new CustomAction
    {
        onActionStart = () =>
        {
            // Places lie in a row in the sand's own space, at x = 0.4, 1.45, 2.5 and so on, so
            // that the hens don't crowd one spot. Whatever has a Following is called, so another
            // tame animal in the scene would come too.
            const float apart = 1.05f;
            var field = things["Hall Sand"];
            int count = 0;
            foreach (var hen in SceneManager.FindAll<Following>())
            {
                var place = new SceneObject("Scratching Place", at: new Vector3(0.4f + count++ * apart, 0, 4.6f));
                field.Add(place);
                hen.Follow(place.transform, near: 0.2f);
            }
        },
    };

    /// <summary>Whoever opens the pen has a donkey that knows where to dig: beside that chest.</summary>
    public static Action<SceneObject> Donkey(string chest) => hall =>
    {
        var donkey = Animal.Tame(Animal.Donkey(6.9f, -7.2f, 200), speed: 6);
        var fence = new SceneObject("Pen Fence", new Vector3(4.7f, 0, -6.75f), yaw: 90) { Mineable.PenFence.Standing("Ranch", 0, 0) };
        hall.Add(fence, donkey);
        var broken = fence.GetInChildren<ExtractableResource>(includeInactive: true)!;
        broken.onFelledNotLoaded += _ => new Surprise(hall, new Vector3(4, 0, -5), 20, 2).Show(Bolt);
        broken.onFelled += _ => Bolt();

        void Bolt()
        {
            // The chest is looked up by name only when the donkey bolts, so it needn't exist while
            // the hall is built. The place is a child of the chest, 3.9 to its west.
            const float fromChest = 3.9f;
            var place = new SceneObject("Digging Place", at: new Vector3(-fromChest, 0, 0));
            SceneManager.Active.FindObject(chest)!.Add(place);
            donkey.Get<Following>()!.Follow(place.transform, near: 0.3f, waiting: Animal.Digs);
        }
    };

    /// <summary>Behind the barn's doors stands a cart that has waited for years to roll out, with a gold chest and three sleepy hens.
    /// A chain from the engines, which lie to the west (−1) or to the east (1), holds the doors.</summary>
    public static Action<SceneObject> Barn(int engines) => hall =>
    {
        const float width = 0.6f, depth = -1.9f, load = 1.1f, secondsToRoll = 2.4f;
        var barn = new Things(hall)["Barn"];
        var things = new Things(barn);
        var cart = new SceneObject("Hay Cart", new Vector3(1.7f, 0, 1.8f), active: false)
        {
            new MeshView { model = "hay_wagon", isStatic = false },
            new BlobShadow { radius = 1.2f },
        };
        for (int i = 0; i < 3; i++)
            cart.Add(Animal.Asleep(new Vector3(0.35f * (i - 1), load + 0.25f, 0.5f * (i % 2) - 0.3f), yaw: 140 + i * 70));
        // The chest is created at the spot where it will land, but stays hidden until the cart has
        // rolled out.
        var chest = new SceneObject(Cells.GoldChest, new Vector3(width, 0, depth), active: false) { new MainGoalSpawn(), Chest.Gold.Standing("Barn", 0, 0) };
        var wheels = new AudioSource { clip = AudioClips.Find("wheel_stop") };
        cart.Add(wheels);
        hall.Add(chest, cart, new SceneObject("Barn Place", new Vector3(1.4f, 0, 1.6f))
        {
            Repair.Of("Barn Doors", "Barn", "OPEN", Recipe.OneKey, new Vector2(4, 2), Open, new Surprise(hall, new Vector3(1.4f, 0, -1), 21, 4)),
        });
        // Has to follow the Add above, because Chained looks up the "Barn Doors" that were just
        // added.
        Chained(hall, engines);

        void Open()
        {
            // The hinges are on opposite sides, so opposite angles swing both doors outwards,
            // clear of the cart.
            things["Left Door"].transform.TweenLocalRotate(new Vector3(0, 110, 0), SecondsToTurn).SetEase(Ease.OutBounce);
            things["Right Door"].transform.TweenLocalRotate(new Vector3(0, -110, 0), SecondsToTurn).SetEase(Ease.OutBounce);
            cart.SetActive(true);
            wheels.Play();
            cart.transform.TweenLocalMove(new Vector3(2.6f, 0, -2.6f), secondsToRoll).SetEase(Ease.InOutSine).OnComplete(() =>
            {
                // Chest and cart are both children of the hall, so the local position can be taken
                // over, raised by the height of the load. The jump is given its target through the
                // hall's transform instead.
                chest.SetActive(true);
                chest.transform.LocalPosition = cart.transform.LocalPosition + new Vector3(0, load, 0);
                chest.transform.TweenJump(hall.transform.Point(new Vector3(width, 0, depth)), 1.4f, 1, 0.6f);
            });
        }
    };

    /// <summary>It drops as soon as three engines don't pull any more. Before that nobody gets at the lock.</summary>
    static void Chained(SceneObject hall, int side)
    {
        const float high = 1.25f, low = 0.95f, before = -0.05f, secondsToDrop = 0.7f;
        // Must agree with the count in the step "smash_harvesters".
        const int enough = 3;
        List<ExtractableResource>? wrecks = null;
        // Ends of the chain across the doors, 2.1 to either side of their middle at 1.4. With
        // engines in the east (1), near is 3.5 and far is -0.7; in the west they swap.
        float near = 1.4f + side * 2.1f, far = 1.4f - side * 2.1f;
        var tight = RanchThings.Chain(new(far, high, before + 0.1f), new(1.4f, low, before), new(near, high, before));
        var clang = new AudioSource { clip = AudioClips.Find("lattice_fall"), spatialBlend = 0.5f };
        hall.Add(
            tight,
            RanchThings.Chain(
                new(near, high, before),
                new(near + side * 1.2f, 0, -1.6f),
                new(side * 7.5f, 0, -3.2f),
                new(side * 11.5f, 0, -3),
                new(side * 14.9f, 0.3f, 0)),
            new SceneObject("Clang", new Vector3(1.4f, 1, 0)) { clang });
        var doors = new Things(hall).Get<Door>("Barn Doors").UpgradePanel;
        hall.Add(new SceneObject("Lock") { new Awaited(HasDropped, new Surprise(hall, new Vector3(1.4f, 0, -1), 19, 1.6f), Drop) });
        // Keeps the price board shut until Drop runs, even if the hero already has the key.
        doors.Collider!.Enabled = false;

        bool HasDropped()
        {
            // They stand in another cell, which may be built later than this one.
            wrecks ??= SceneManager.Active.FindObject("Wreck Things")!.GetAllInChildren<ExtractableResource>(includeInactive: true);
            int broken = 0;
            foreach (var one in wrecks)
                if (one.IsDestructed)
                    broken++;
            return broken >= enough;
        }

        void Drop()
        {
            // Doors that are already open keep their collider off, so the board doesn't offer them
            // again.
            doors.Collider!.Enabled = !doors.IsMaxLevel;
            clang.Play();
            // The chain object starts at the hall's origin, so this target acts as an offset. Its
            // middle sinks from 0.95 to the ground.
            tight.transform.TweenLocalMove(new Vector3(0, -low, -0.3f), secondsToDrop).SetEase(Ease.OutBounce);
        }
    }

    /// <summary>Water runs, and the wind is back.</summary>
    static void Turn(SceneObject mill, SceneObject scarecrow)
    {
        // Everything but "Resting" is switched on, so any further child of the mill would show up
        // too.
        foreach (var state in mill.transform.Children.ToArray())
            state.sceneObject.SetActive(state.sceneObject.name != "Resting");
        // Round and round, until its arm points at the seeds.
        scarecrow.transform.TweenSpin(new Vector3(0, 720 - 90, 0), 2 * SecondsToTurn).SetEase(Ease.OutBack);
    }
}
