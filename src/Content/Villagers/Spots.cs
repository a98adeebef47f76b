using Dunefall.Content.Panels;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Physics;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Places;

namespace Dunefall.Content.Villagers;

/// <summary>Creates spots where villagers do something, such as rest, chat or look around. A new spot takes only one
/// line.</summary>
public static class Spots
{
    public const string WalkTag = "Walk";

    /// <summary>Metres by which a person who sits on a bench or a stool is higher than one on the ground.</summary>
    public const float SeatHeight = 0.2f;

    static readonly SmartActionActorTag[] everybody =
        [SmartActionActorTag.Villager_Boy, SmartActionActorTag.Villager_Girl];

    /// <summary>Returns a point to which villagers stroll.</summary>
    public static SceneObject Walk(float x, float z, float radius = 1) =>
        new("Walk Point", at: new Vector3(x, 0, z), tag: WalkTag, layer: Layers.Villager)
    {
        new WalkPoint { radius = radius }, new SphereCollider { radius = 0.5f, isTrigger = true },
    };

    /// <summary>Returns a spot where a villager plays one animation for a while, with things in his hands if any are
    /// given.</summary>
    public static SceneObject Stay(
        SmartObjectTag tag, string animation, float x, float z, float yaw,
        float seconds = 12, float height = 0, params EquipmentItem[] holds) =>
        Spot(tag, new Vector3(x, height, z), yaw, Play(animation, seconds, holds));

    /// <summary>Returns a spot where a villager does several things, one after the other.</summary>
    public static SceneObject Stay(SmartObjectTag tag, float x, float z, float yaw,
        params (string animation, float seconds, EquipmentItem[] holds)[] deeds) =>
        Spot(tag, new Vector3(x, 0, z), yaw,
            new BehavioursList
            {
                list = Array.ConvertAll(deeds, static one => Play(one.animation, one.seconds, one.holds))
            });

    /// <summary>Returns a bench for two people.</summary>
    public static SceneObject Bench(float x, float z, float yaw)
    {
        var bench = Prop.Block("stone_bench", x, z, new Vector3(1.7f, 0.5f, 0.56f), yaw);
        foreach (float side in (ReadOnlySpan<float>)[-0.42f, 0.42f])
            bench.Add(Stay(SmartObjectTag.Idle, "Sit", side, -0.08f, yaw: 180, seconds: 18, height: SeatHeight));
        return bench;
    }

    /// <summary>Returns a spot where a villager works at a building.</summary>
    public static SceneObject Work(SmartObjectTag tag, IActorWorkPlace place, string animation, Vector3 at, float yaw,
        params EquipmentItem[] holds) =>
        Spot(tag, at, yaw,
            new WorkAtPlaceCharacter
            {
                WorkPlace = place, animationKey = animation, equips = [.. holds], exitWhenWorkComplete = true
            });

    /// <summary>Lets the hero use a spot, too, as long as there is work for him. While nobody stands there, corners on
    /// the ground show him the spot.</summary>
    public static void AdmitHero(SceneObject spot, Func<bool> hasWork)
    {
        var place = spot.Get<SmartActionObject>()!;
        place.AddAvailableActor(SmartActionActorTag.Player);
        place.heroHasWork = hasWork;
        spot.Add(GroundMarker.Round(
            new Vector2(0.6f), default, () => place.IsAvailableAndFiltersPassed(SmartActionActorTag.Player)));
    }

    static SmartActionObjectBehaviour Play(string animation, float seconds, EquipmentItem[] holds) =>
        new PlaySimpleAnimationBehaviour
        {
            playType = PlaySimpleAnimationBehaviour.PlayType.Duration,
            duration = seconds, durationDeviation = seconds / 4, equipments = holds,
            animation = new AnimationGenericPlay
            {
                animationType = AnimationType.AnimatorStatePlay, key = animation, crossFade = 0.25f
            },
        };

    static SceneObject Spot(SmartObjectTag tag, Vector3 at, float yaw, SmartActionObjectBehaviour behaviour) =>
        new(tag + " Spot", at, yaw, layer: Layers.Villager)
    {
        new SmartActionObject
        {
            tag = tag, availableForActors = [.. everybody], alignActor = true, actionBehaviour = behaviour
        },
    };
}
