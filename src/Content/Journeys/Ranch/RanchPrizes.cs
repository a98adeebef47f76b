using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Recipes;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Quests.Actions;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>What waits behind the ranch's gate, level by level. <see cref="HayCart"/>, <see cref="Carousel"/> and
/// <see cref="HungryHens"/> make the larger prizes.</summary>
static class RanchPrizes
{
    /// <summary>Name of the chest in the field to which the hens run.</summary>
    public const string HenChest = "H3";

    /// <summary>The visit in which the hero finds Wren: she is trapped under two beams. A mill lacks wood; once it is
    /// repaired, the wind turns the scarecrow, which points at buried seeds.</summary>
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
                    new Surprise(hall, new Vector3(-1.5f, 0, 0), 30, 4) { Opened = things["windmill"] }),
            },
            Find.Lying(Item.Seeds, 1, new Vector3(-7.2f, 0, -7.6f), "Seeds"),
            // A hen's tracks lead from the crossing to the key, which she can't carry. She walked through the fence.
            RanchThings.HenTracks(new(-1.6f, -21.6f), new(-8, -22.2f), new(-13.4f, -22), new(-15.6f, -19.8f)),
            RanchThings.Hen(-16.6f, -18, 160));
    }

    /// <summary>An old silo. When it falls, all hens of the ranch come running.</summary>
    public static void Silo(SceneObject hall)
    {
        var things = new Things(hall);
        foreach (string inTheWay in (ReadOnlySpan<string>)["crates", "wood_pile"])
            things[inTheWay].SetActive(false);
        hall.Add(OldSilo.Standing(7, 0.8f));
        Vector2[] hens = [new(-8.8f, -1.6f), new(3.4f, -3), new(9, -2.8f), new(5.8f, -7), new(2.4f, -7.6f)];
        foreach (var hen in hens)
            hall.Add(RanchThings.Hen(hen.X, hen.Y, hen.X * 50));
    }

    /// <summary>Sends all hens to the chest in the field. Each scratches at a place of her own around it.</summary>
    public static GameAction CallHens(Things things) => new CustomAction
    {
        onActionFire = () =>
        {
            const float radiansApart = 0.42f;
            const float nearMetres = 1.9f;
            const float secondRowMetres = 0.7f;
            int count = 0;
            foreach (var hen in SceneManager.FindAll<Following>())
            {
                float angle = radiansApart * count;
                float away = nearMetres + count++ % 2 * secondRowMetres;
                hen.Follow(things[HenChest].transform, near: 0.2f,
                    place: new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * away);
            }
        },
    };

    /// <summary>A donkey in a pen. As soon as the hero opens the pen, it bolts to a buried chest.</summary>
    public static void Donkey(SceneObject hall) =>
        StrayDonkey.BoltFrom(new Things(hall)[RanchThings.PenName], chest: "D1");

    /// <summary>Lets the mill turn and its water run. The wind that is back turns the scarecrow, too.</summary>
    static void Turn(SceneObject mill, SceneObject scarecrow)
    {
        const float seconds = 3.2f;
        foreach (var state in mill.transform.Children.ToArray())
            state.sceneObject.SetActive(state.sceneObject.name != "Resting");
        // The scarecrow turns twice, until its arm points at the seeds.
        scarecrow.transform.TweenSpin(new Vector3(0, 720 - 90, 0), seconds).SetEase(Ease.OutBack);
    }
}
