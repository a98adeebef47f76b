/*
 * Builds a barn prize that opens in two stages. BehindDoors places the loaded cart, adds the
 * repair for the doors with its collider off, and hands Chain a callback that can turn the
 * collider on. Chain waits for HasDropped, then Drop swaps the hanging chain for the fallen one
 * and runs that callback. Completing the repair runs Open, which swings the doors and sends the
 * cart down the yard. The stages share no fields, just locals that the nested functions capture.
 */
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>The prize of a ranch level: a cart in the barn that carries a gold chest and three sleepy hens. A chain
/// keeps the barn doors shut. It runs to the wrecked engines in the west and drops as soon as three of them are
/// broken.</summary>
static class HayCart
{
    const float DoorwayX = 1.4f;
    const float SecondsToDrop = 0.7f;
    const float SecondsToSwing = 1.6f;
    const int WrecksToBreak = 3;

    /// <summary>Puts the cart behind the barn doors. Their lock can't be opened before the chain has dropped.</summary>
    public static void BehindDoors(SceneObject hall)
    {
        var cart = Standing(hall);
        hall.Add(new SceneObject("Barn Place", new Vector3(DoorwayX, 0, 1.6f))
        {
            Repair.Of("Barn Doors", "Barn", "OPEN", Recipe.OneKey, new Vector2(4, 2), Open,
                new Surprise(hall, new Vector3(DoorwayX, 0, -1), 21, 4)),
        });
        // The doors are looked up by the name given to the repair above, so this has to come after
        // that repair has joined the hall.
        var doors = new Things(hall).Get<Door>("Barn Doors").UpgradePanel;
        doors.Collider!.Enabled = false;
        // Doors that are already at their highest level keep the collider off, so a chain that
        // drops after they were opened doesn't offer the repair again.
        Chain(hall, () => doors.Collider!.Enabled = !doors.IsMaxLevel);

        void Open()
        {
            SwingDoors(hall);
            RollOut(hall, cart);
        }
    }

    static SceneObject Standing(SceneObject hall)
    {
        const float load = 1.1f;
        // The shaft, which is 2.3 metres long, ends behind the closed doors.
        const float inside = 2.8f;
        // The centre is raised by half the height, so the box stands on the ground. With the cart
        // at z 2.8 it reaches from z 1.5 to 4.1.
        Vector3 box = new(1.6f, 2, 2.6f);
        Vector3 middle = new(0, 1, 0);
        var cart = new SceneObject("Hay Cart", new Vector3(DoorwayX, 0, inside), layer: Layers.Wall)
        {
            new MeshView { model = "hay_wagon", isStatic = false }, new BlobShadow { radius = 1.2f },
            new BoxCollider { size = box, center = middle }, new NavigationObstacle { size = box, center = middle },
        };
        // The hens sit at x -0.35, 0 and 0.35. The term with i % 2 puts the middle one at z -0.3
        // and the outer two at -0.8, so they don't form a straight row.
        for (int i = 0; i < 3; i++)
            cart.Add(
                Animal.SleepingHen(new Vector3(0.35f * (i - 1), load + 0.25f, 0.5f * (i % 2) - 0.8f),
                    yaw: 140 + i * 70));
        CarriedChest.On(cart, Cells.GoldChest, Chest.Gold.Standing("Barn", 0, 0), load);
        hall.Add(cart);
        return cart;
    }

    static void SwingDoors(SceneObject hall)
    {
        const float openDegrees = 110;
        // The angles have opposite signs so that the two doors turn as mirror images.
        foreach (var (door, yaw) in (ReadOnlySpan<(string, float)>)[("Left Door", openDegrees),
            ("Right Door", -openDegrees)])
            new Things(hall)[door].transform.TweenLocalRotate(new Vector3(0, yaw, 0), SecondsToSwing)
                .SetEase(Ease.OutBounce).SkipIfUnseen();
    }

    /// <summary>Lets the cart roll down the yard. At its end the chest jumps off.</summary>
    static void RollOut(SceneObject hall, SceneObject cart)
    {
        const float seconds = 2.4f;
        const float lane = 2;
        // The cart is a child of the hall, so this is a position in the hall. From z 2.8 the cart
        // rolls 5.7 metres while x stays the same.
        Vector3 end = new(DoorwayX, 0, -2.9f);
        // The cart's box is 0.8 metres wide on each side of its middle, so a landing point 1.9
        // metres away is 1.1 metres clear of it.
        Vector3 beside = new(DoorwayX - 1.9f, 0, -3.6f);
        var wheels = new AudioSource { clip = AudioClips.Find("wheel_stop") };
        cart.Add(wheels);
        wheels.Play();
        // The area spans x -0.6 to 3.4 and z -4.9 to 1, which is 2 metres more than the cart's
        // end. The point from the lambda, at x 3.8, has to stay outside that area.
        MakeWay.Between(hall, new(DoorwayX - lane, end.Z - lane), new(DoorwayX + lane, 1),
            static _ => new Vector3(DoorwayX + 2.4f, 0, -2));
        cart.transform.TweenLocalMove(end, seconds).SetEase(Ease.InOutSine)
            .OnComplete(() => CarriedChest.JumpOff(new Things(cart)[Cells.GoldChest], hall.transform.Point(beside)))
            .SkipIfUnseen();
    }

    static void Chain(SceneObject hall, Action dropped)
    {
        const float high = 1.25f;
        const float low = 0.95f;
        const float ground = 0.03f;
        const float z = -0.05f;
        const float seconds = 1.6f;
        List<ExtractableResource>? wrecks = null;
        var isDown = new BoolSaveableVar();
        bool wasDown = false;
        // Attached before isDown joins the hall, so that a value set from then on reaches wasDown
        // and HasDropped holds whatever the wrecks say.
        isDown.setValue += value => wasDown = value;
        float near = DoorwayX - 2.1f;
        float far = DoorwayX + 2.1f;
        Vector3 hook = new(near, high, z);
        Vector3 foot = new(near - 1, ground, z - 0.7f);
        Vector3 fallen = new(near, ground, z - 0.6f);
        // Both versions of the chain end at the same foot, where the long piece to the wrecks
        // begins. That piece can therefore stay as it is when the two are swapped.
        var tight = RanchThings.Chain(new(far, high, z + 0.1f), new(DoorwayX, low, z), hook, foot);
        var slack = RanchThings.Chain(new(far, ground, z - 0.9f), new(DoorwayX, ground, z - 0.3f), fallen, foot);
        slack.SetActive(false);
        var clang = new AudioSource { clip = AudioClips.Find("lattice_fall"), spatialBlend = 0.5f };
        hall.Add(
            tight,
            slack,
            RanchThings.Chain(foot, new(-7.5f, 0, -3.2f), new(-11.5f, 0, -3), new(-14.9f, 0.3f, 0)),
            new SceneObject("Clang", new Vector3(DoorwayX, 1, 0)) { clang },
            new SceneObject("Lock")
            {
                isDown, new TemplateSaveKeysContainer { keys = { [isDown] = "chain is down" } },
                new Awaited(HasDropped, new Surprise(hall, new Vector3(DoorwayX, 0, -1), 19, seconds), Drop),
            });

        // The wrecks are looked up on the first call and then kept. Inactive ones are included, so
        // a wreck that has been switched off is still counted: two broken ones aren't enough, a
        // third is.
        bool HasDropped()
        {
            // The engines stand in another cell, which may be built later than this one.
            wrecks ??= SceneManager.Active.FindObject("Wreck Things")!.GetAllInChildren<ExtractableResource>(
                includeInactive: true);
            int broken = 0;
            foreach (var wreck in wrecks)
                if (wreck.WasFelled)
                    broken++;
            return wasDown || broken >= WrecksToBreak;
        }

        void Drop()
        {
            isDown.SetValue(true);
            clang.Play();
            tight.SetActive(false);
            slack.SetActive(true);
            // Lifted by 0.95, the middle of the slack chain starts at 0.98, close to the 0.95 at
            // which the tight one hung. The swap then looks like one chain falling.
            slack.transform.LocalPosition = new Vector3(0, low, 0);
            slack.transform.TweenLocalMove(Vector3.Zero, SecondsToDrop).SetEase(Ease.OutBounce);
            dropped();
        }
    }
}
