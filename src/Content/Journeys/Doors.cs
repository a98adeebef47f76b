using Dunefall.Content.Effects;
using Dunefall.Content.Home;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys.Station;
using Dunefall.Content.Mining;
using Dunefall.Content.Recipes;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Places;
using Dunefall.Game.Places.Spawns;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Upgrades.Craftables;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys;

/// <summary>The doors that close the way to the hall of a level, and how the hero opens each kind.</summary>
static class Doors
{
    /// <summary>Name by which steps find the door, whatever kind it is.</summary>
    public const string Name = "Gate";
    public const string Fire = "Fire";

    public static SceneObject At(Vector2 place, DoorType type)
    {
        var door = type == DoorType.None ? new SceneObject("Open") : Compose(type);
        return new SceneObject("Doorway", new Vector3(place.X, 0, place.Y))
        {
            new DoorSpawn { doorData = [(type, door)] }, door
        };
    }

    static SceneObject Compose(DoorType type) => type switch
    {
        DoorType.GateTwoKeys => Locked(Recipe.TwoKeys),
        DoorType.GateThreeKeys => Locked(Recipe.ThreeKeys),
        DoorType.FiredCart => BurningCart(),
        DoorType.BreakbleObject => new(Name) { Mineable.Barricade.Standing("Gate", 0, 0) },
        _ => Locked(Recipe.OneKey),
    };

    static SceneObject Locked(UpgradeRecipe keys)
    {
        var gate = FieldGate.Standing(Name, 0, 0, yaw: 0, keys, shownAs: "Gate");
        var key = new AudioSource();
        var padlock = Padlock();
        gate.GetInChildren<UpgradePanel>(includeInactive: true)!.onUpgradeStartAction += () =>
        {
            key.PlayOneShot(AudioClips.FindAll("lock_open").PickOther());
            padlock.PlayAnimation();
        };
        gate.Get<Door>()!.onOpened += isOld => padlock.sceneObject.SetActive(!isOld);
        gate.Add(key, padlock.sceneObject);
        return gate;
    }

    static LockAnimation Padlock()
    {
        var bow = new SceneObject("Bow") { new MeshView { model = "padlock_bow", isStatic = false } };
        var glitter = new ParticleEffect { kind = ParticleKind.Sparkles, playOnEnable = false };
        var padlock = new LockAnimation { bow = bow.transform, fx = glitter };
        _ = new SceneObject("Padlock", at: new Vector3(0, 1.35f, 0.25f), scale: 1.4f)
        {
            padlock,
            glitter,
            new MeshView { model = "padlock", isStatic = false },
            bow,
        };
        return padlock;
    }

    /// <summary>A burning cart that blocks the way. The hero puts it out with the extinguisher, and what is left of the
    /// cart falls apart.</summary>
    static SceneObject BurningCart()
    {
        const float width = 3;
        const float height = 2;
        const float sprayingSeconds = 2.3f;
        const float arrowMetres = 3.2f;
        const float reachMetres = 1.2f;
        // Points of the spraying animation, from 0 to 1, at which a blast hits the fire. One more blast puts it out.
        float[] blasts = [0.2f, 0.5f, 0.8f];
        Vector3 box = new(width, height, 1);
        Vector3 middle = new(0, height / 2, 0);
        var flames = StationThings.Fire(0, 0.8f, 0);
        var state = new SceneObjectActiveStateSave();
        var cart = new SceneObject(Fire, layer: Layers.Wall)
        {
            // The ground under the cart counts as walkable, because the hero walks there once the fire is out.
            new NavigationModifier { isIgnored = true },
            state,
            new TemplateSaveKeysContainer { keys = { [state] = Fire } },
            flames,
            new BoxCollider { size = box, center = middle },
            new NavigationObstacle { size = box, center = middle },
            Prop.Plain("broken_cart_1", 0, 0, yaw: 80), Prop.Plain("broken_cart_2", 0, 0, yaw: 80),
        };
        ParticleEffect smoke = new() { kind = EffectList.Smothering, loop = true, playOnEnable = false };
        ParticleEffect cloud = new() { kind = EffectList.Smothered, playOnEnable = false };
        var roar = new AudioSource
        {
            clip = AudioClips.Find("fire_loop"), loop = true, group = AudioGroup.Ambient,
            spatialBlend = 1, minDistance = 3, maxDistance = 14,
        };
        var hiss = new AudioSource { clip = AudioClips.Find("fire_out"), spatialBlend = 0.8f };
        var crash = new AudioSource { variations = AudioClips.FindAll("break_wood"), spatialBlend = 0.8f };
        var spray = new AnimationGenericPlay
        {
            animationType = AnimationType.AnimatorStatePlay, key = "Put Out", crossFade = 0.2f
        };
        var spraying = new PlaySimpleAnimationBehaviour
        {
            duration = sprayingSeconds, equipments = [Held.Extinguisher], animation = spray
        };
        var spot = new SceneObject("Spot", at: new Vector3(0, 0, -1.9f), layer: Layers.Villager)
        {
            new SmartActionObject
            {
                tag = SmartObjectTag.PutOutFire, availableForActors = [SmartActionActorTag.Player],
                alignActor = true, canBeInteruptedSoft = false, actionBehaviour = spraying, radius = reachMetres,
            },
        };
        // The price board opens only where the hero can begin to spray at once.
        var square = (spot.transform.LocalPosition, 2 * reachMetres);
        var paid = Repair.Of(Name, "Fire", "PUT OUT", Recipe.Extinguisher, new Vector2(width, 1), square: square);
        var fight = new PutOutObject
        {
            so = spot.Get<SmartActionObject>()!,
            upgradePanel = paid.GetInChildren<UpgradePanel>(includeInactive: true)!.sceneObject,
            body = new PlaceableItemCollidersController(),
            blocks = new BoxCollider { isTrigger = true },
            fireFx = flames.Get<ParticleEffect>()!, cloudStopFx = smoke, cloudFx = cloud, fireLoop = roar,
            countCycle = blasts.Length + 1,
        };
        foreach (float moment in blasts)
            spray.animationEvents.events.Add(new() { NormalizedPosition = moment, Event = fight.AddCycle });
        paid.Get<Door>()!.onOpened += _ =>
        {
            fight.OnUpgrade();
            // An arrow points at the fire until the hero sprays, because something may have called him away.
            if (cart.IsActive)
                ArrowStaticService.ShowTutorArrow(cart.transform, arrowMetres);
        };
        fight.so.OnStartAction += () =>
        {
            ArrowStaticService.DisableArrow();
            fight.Rotate();
            hiss.Play();
        };
        fight.so.OnInterupt += fight.Rest;
        fight.so.OnComplete += fight.AddCycle;
        fight.onBurntOut += () =>
        {
            crash.Play();
            DiNodeExternal.Get<FxService>()?.PlayPooled(cart.transform.Position, EffectList.WoodBreak.Name);
            cart.SetActive(false);
        };
        return new SceneObject("Burning Cart")
        {
            cart,
            paid,
            spot,
            new SceneObject("Rest") { fight.body },
            new SceneObject("Smoke", at: middle) { smoke, cloud },
            roar,
            hiss,
            crash,
            fight,
            fight.blocks,
            new TemplateSaveKeysContainer { keys = { [fight] = "Fire Out" } },
        };
    }
}
