using Dunefall.Content.Scenery;
using Dunefall.Content.Sounds;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>The ranch's camps: what the player sees first, west of the place where the hero arrives. Each level has a
/// camp of its own that hints at what waits there. Positions are relative to the middle of the cell.</summary>
static class RanchCamps
{
    /// <summary>A resting place below a mill wheel that came down in a storm.</summary>
    public static SceneObject FallenWheel() => new("Fallen Wheel")
    {
        Wheel(-6.4f, 7.9f), Prop.Post(-6.4f, 7.9f, 1.1f),
        RanchThings.Hay(-4.6f, -7.4f, 40), RanchThings.Fence(-8.4f, -6.9f, -6, -6, isBroken: true),
        Prop.Block("cart", 2.8f, -8.7f, new(1.4f, 1.1f, 1.8f), yaw: 250),
        Camps.Beyond(("cactus", -0.2f), ("hay_wagon", -0.7f), ("palm_top", -0.4f), ("boulder_2", -0.4f)),
    };

    /// <summary>An overgrown yard full of hens, where nobody has collected eggs for years.</summary>
    public static SceneObject HenYard() => new("Hen Yard")
    {
        Prop.Line("laundry", -5.2f, -5.6f), Prop.Block("trough_dry", -3.4f, -8.8f, new(2, 0.7f, 0.8f), yaw: 12),
        Prop.Plain("nest", -6.6f, -8, scale: 1.3f),
        Animal.SleepingHen(new Vector3(-6.6f, 0.12f, -8), yaw: 150), Prop.Plain("nest", 2.9f, -8.8f, scale: 1.3f),
        RanchThings.Hen(-3.2f, -7, 60), RanchThings.Hen(-5, -7.2f, 200),
        RanchThings.Hen(2.2f, -5.8f, 310), RanchThings.Hen(4, 1, 120), RanchThings.Hen(-5, 2, 20),
        RanchThings.Hay(-4.4f, 4.6f, 30), Prop.Round("crates", 4.8f, 4.4f, 0.7f, yaw: 60),
        Prop.Plain("corn_dry", 3.4f, 0.2f), Prop.Plain("corn_dry", -3, 1.2f, yaw: 50),
        Camps.Beyond(("windmill_wheel", -0.2f), ("agave", -0.4f), ("silo", -5.3f), ("dry_bush", -0.3f)),
    };

    /// <summary>The broken pen of a donkey that has run away. The player hears it from afar.</summary>
    public static SceneObject BrokenPen() => new("Broken Pen")
    {
        RanchThings.Fence(-7.4f, -9.6f, -7.4f, -5.4f), RanchThings.Fence(-7.4f, -5.4f, -4.9f, -5.4f),
        Prop.Solid("fence_broken", -2.8f, -5.2f, yaw: 24),
        Prop.Solid("fence_broken", -2.2f, -7.6f, yaw: 70),
        Prop.Block("trough", -5.8f, -9, new(2, 0.7f, 0.8f), yaw: 4), RanchThings.Hay(-6.4f, -6.4f, 70, 0.8f),
        Strewn.Over(-6, -8.6f, -2, -5.8f, 8, "tuft_2", "shards_1"),
        Prop.Round("straw_hat", 2.9f, -8.6f, 0.15f, yaw: 40),
        Prop.Solid("fence_broken", 3.6f, 1.4f, yaw: 100), Prop.Solid("fence_broken", -3, 4.2f, yaw: 50),
        Prop.Round("boulder_2", 4.8f, 5.4f, 0.7f, yaw: 70),
        PlaceSounds.Scattered("donkey", 9, 20, around: 12),
        Camps.Beyond(("boulder_2", -0.2f), ("palm_top", -0.5f), ("fence_broken", -0.4f), ("cactus", -0.4f)),
    };

    /// <summary>A hay wagon that broke down and lost its load.</summary>
    public static SceneObject LostLoad() => new("Lost Load")
    {
        Prop.Round("hay_wagon", -4.6f, -7.2f, 1.4f, yaw: 245),
        Prop.Round("cart_wheel", -2.6f, -8.8f, 0.35f, yaw: 40), RanchThings.Hay(-7.5f, -8.2f, 20),
        RanchThings.Hay(2.9f, -8.7f, 80, 0.8f), RanchThings.Hay(4.6f, 1.6f, 130),
        RanchThings.Hay(-4.2f, 3, 10, 0.9f), Prop.Round("cart_wheel", 2.6f, 6.2f, 0.35f, yaw: 120),
        Camps.Beyond(("hay", -0.5f), ("cactus", -0.4f), ("map_mesa_2", -0.9f), ("hay", -1)),
    };

    /// <summary>An old silo in which somebody has hidden the key to the gate. The key falls out when the hero knocks
    /// the silo down.</summary>
    public static SceneObject Silo()
    {
        var silo = OldSilo.Standing(-4, -6.6f);
        return new("Silo Yard")
        {
            silo, Hiding.KeyIn(silo, "Silo Key", new Vector3(0, 3, 0), falls: new Vector3(2.8f, 0, 3.4f)),
            RanchThings.Field(-5, 3.4f), Prop.Round("crates", 2.9f, -8.7f, 0.7f, yaw: 20),
            RanchThings.Hen(-6.6f, -5.4f, 60), RanchThings.Hen(-2, -5, 200), RanchThings.Hen(2.4f, -5.6f, 310),
            Camps.Beyond(("agave", -0.2f), ("broken_cart", -0.7f), ("cactus", -0.3f), ("corn_dry", -0.5f)),
        };
    }

    /// <summary>A donkey in a pen. Once the hero has freed it, it comes along and leads him to the chest with the given
    /// name.</summary>
    public static SceneObject Donkey(string chest)
    {
        var pen = RanchThings.Pen(-4.8f, -7.6f);
        StrayDonkey.ComeAlongFrom(pen, chest);
        return new("Donkey's Camp")
        {
            pen, Prop.Block("cart", 2.8f, -8.7f, new(1.4f, 1.1f, 1.8f), yaw: 250),
            Prop.Round("palm_1", -4.2f, 3.6f, 0.4f), Prop.Round("palm_2", 4.6f, 4.8f, 0.4f),
            Prop.Plain("agave", -2.8f, 1.4f), Prop.Plain("tuft_2", 3.2f, 1),
            Camps.Beyond(("palm_top", -0.2f), ("boulder_2", -0.5f), ("palm_top", -0.2f), ("agave", -0.4f)),
        };
    }

    /// <summary>The place of a carpenter who has nailed up the ranch. He left his tools, and a wooden donkey that he
    /// carved for his hens.</summary>
    public static SceneObject Carpenter() => new("Carpenter's Place")
    {
        Prop.Solid("wood_pile", -5.6f, -8.4f, yaw: 84), Prop.Round("anvil", -2.6f, -8.6f, 0.35f),
        Prop.PutDown("saw", -3.4f, -7, yaw: 50, scale: 1.4f),
        Prop.Solid("carousel_donkey", -4.6f, -7.4f, yaw: 130, scale: 1.2f), Prop.Solid("plank_wall", -5, -5.5f, yaw: 8),
        Prop.Solid("plank_wall", -6.1f, -5.6f, yaw: -6), Prop.Round("crates", 2.9f, -8.7f, 0.7f, yaw: 40),
        Prop.Solid("wood_pile", 4.8f, 3.4f, yaw: 20), HalfBuried.Thing("dry_tree", new Vector3(-4.6f, 0, 3.2f), 40),
        Prop.Post(-4.6f, 3.2f, 0.4f),
        Prop.Solid("plank_wall", -3.4f, 0.8f, yaw: 14),
        Camps.Beyond(("wood_pile", -0.4f), ("dry_tree", -0.9f), ("fence_broken", -0.5f), ("cactus", -0.4f)),
    };

    static SceneObject Wheel(float x, float z)
    {
        var wheel = Prop.Plain("windmill_wheel", x, z, y: 0.35f);
        wheel.transform.LocalEulerAngles = new Vector3(68, 20, 12);
        return wheel;
    }
}
