using System;
using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>What waits behind the ranch's gate, visit by visit.</summary>
static class RanchPrizes
{
    /// <summary>In the field, where the hens of the ranch know of something.</summary>
    public const string HenChest = "H3";

    /// <summary>Wren under two beams; a mill that lacks wood; and the seeds at which the scarecrow points when the wind
    /// comes back.</summary>
    public static void Wren(SceneObject hall)
    {
        var things = new Things(hall);
        things["scarecrow"].transform.LocalEulerAngles = new Vector3(0, 70, 0);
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
            RanchThings.HenTracks(new(-1.6f, -21.6f), new(-8, -22.2f), new(-13.4f, -22), new(-15.6f, -19.8f)),
            RanchThings.Hen(-16.6f, -18, 160));
    }

    /// <summary>When it falls, all hens of the ranch come running.</summary>
    public static void Silo(SceneObject hall)
    {
        var things = new Things(hall);
        foreach (string inTheWay in (ReadOnlySpan<string>)["crates", "wood_pile"])
            things[inTheWay].SetActive(false);
        hall.Add(OldSilo.Standing(7, 0.8f));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-8.8f, -1.6f), (3.4f, -3), (9, -2.8f), (5.8f, -7),
            (2.4f, -7.6f)])
            hall.Add(RanchThings.Hen(x, z, x * 50));
    }

    /// <summary>They scratch round what lies there, each at a place of her own.</summary>
    public static GameAction CallHens(Things things) => new CustomAction
    {
        onActionStart = () =>
        {
            const float turn = 0.42f;
            const float near = 1.9f;
            const float further = 0.7f;
            int count = 0;
            foreach (var hen in SceneManager.FindAll<Following>())
            {
                float angle = turn * count;
                float away = near + count++ % 2 * further;
                hen.Follow(things[HenChest].transform, near: 0.2f,
                    place: new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * away);
            }
        },
    };

    /// <summary>It bolts as soon as its pen is open.</summary>
    public static void Donkey(SceneObject hall) =>
        StrayDonkey.BoltFrom(new Things(hall)[RanchThings.PenName], chest: "D1");

    /// <summary>Water runs, and the wind is back.</summary>
    static void Turn(SceneObject mill, SceneObject scarecrow)
    {
        const float seconds = 3.2f;
        foreach (var state in mill.transform.Children.ToArray())
            state.sceneObject.SetActive(state.sceneObject.name != "Resting");
        // Round and round, until its arm points at the seeds.
        scarecrow.transform.TweenSpin(new Vector3(0, 720 - 90, 0), seconds).SetEase(Ease.OutBack);
    }
}
