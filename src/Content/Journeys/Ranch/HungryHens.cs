/*
 * Sets up a trough, a chest and three nests with coins, and keeps two versions of each hen: one
 * asleep and one that can walk. In builds it all with the walking hens, the corn and the coins
 * inactive and the chest locked. Completing the trough's repair runs Feed, which reverses those
 * states and sends the hens to the trough. The list of pairs from Hen links both halves.
 */
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>The prize of a ranch level: hens that sit on a chest and on coins. They get up only when the hero puts corn
/// into their trough.</summary>
static class HungryHens
{
    public const string Trough = "Trough";

    /// <summary>Name of the chest on which a hen sits.</summary>
    public const string SatOn = "Hen's Chest";

    const float NestMetres = 0.12f;
    const float ChestMetres = 0.78f;
    const float SecondsToFill = 0.5f;

    public static void In(SceneObject hall)
    {
        Vector3 trough = new(2.4f, 0, -2.9f);
        Vector3 chest = new(5.4f, 0, -1.6f);
        var hensChest = Chest.Blue.Standing("Hens", 0, 0);
        var corn = new SceneObject("Corn", new Vector3(0, 0.3f, 0), active: false);
        // Six cobs lie from x -0.7 to 0.7, with z switching between -0.1 and 0.1.
        for (int i = 0; i < 6; i++)
            corn.Add(Prop.Plain("i_corn", 0.28f * i - 0.7f, i % 2 * 0.2f - 0.1f, yaw: i * 77, scale: 0.6f));
        var feeding = new SceneObject("Feeding Place", trough)
        {
            Prop.Block("trough_dry", 0, 0, new Vector3(2, 0.7f, 0.8f)), corn
        };
        hall.Add(feeding, new SceneObject(SatOn, chest) { hensChest });
        var coins = new SceneObject("Below the Hens", active: false);
        List<(SceneObject sitting, Following up)> hens = [Hen(hall, chest, ChestMetres)];
        Vector3[] nests = [new(-5.8f, 0, -2.8f), new(8.6f, 0, -3.2f), new(-8.8f, 0, -1.2f)];
        foreach (var nest in nests)
        {
            hens.Add(Hen(hall, nest, NestMetres));
            hall.Add(Prop.Plain("nest", nest.X, nest.Z, scale: 1.3f));
            // The hen was added to the list just before, so the names end in 2, 3 and 4. Changing
            // the order of these steps changes the names.
            coins.Add(Find.Lying(Item.Coin, 3, nest, $"Below Hen {hens.Count}"));
        }
        hall.Add(coins);
        // The list itself serves as the key of the lock, so Feed has to remove this same object.
        hensChest.Get<ExtractableResource>()!.LockExtraction.Add(hens);
        feeding.Add(Repair.Of(Trough, Trough, "FEED", Recipe.HenFeed, new Vector2(2, 0.8f), Feed,
            new Surprise(hall, new Vector3(3, 0, -2), 19, 3)));

        void Feed()
        {
            const float metresApart = 0.7f;
            corn.SetActive(true);
            // The corn starts at nothing, or there would be no growth to see.
            corn.transform.LocalScale = Vector3.Zero;
            corn.transform.TweenScale(1, SecondsToFill).SetEase(Ease.OutBack);
            coins.SetActive(true);
            hensChest.Get<ExtractableResource>()!.LockExtraction.Remove(hens);
            for (int i = 0; i < hens.Count; i++)
            {
                hens[i].sitting.SetActive(false);
                hens[i].up.sceneObject.SetActive(true);
                // Four hens get x -1.05, -0.35, 0.35 and 1.05, on alternating sides of the trough.
                // The 1.5 centres a row of four, so it has to change with the number of nests.
                hens[i].up.Follow(feeding.transform, near: 0.2f,
                    place: new Vector3((i - 1.5f) * metresApart, 0, i % 2 == 0 ? 0.9f : -0.9f));
            }
        }
    }

    /// <summary>
    /// The walking hen waits on the ground beside the sleeping one, not inside the chest or nest.
    /// </summary>
    static (SceneObject sitting, Following up) Hen(SceneObject hall, Vector3 at, float height)
    {
        var sitting = Animal.SleepingHen(at with { Y = height }, yaw: 190);
        var up = RanchThings.Hen(at.X - 0.9f, at.Z - 0.5f, 200);
        up.SetActive(false);
        hall.Add(sitting, up);
        return (sitting, up.Get<Following>()!);
    }
}
