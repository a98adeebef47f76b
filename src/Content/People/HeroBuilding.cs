using Dunefall.Content.Effects;
using Dunefall.Content.Items;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.View;
using Dunefall.Game.Upgrades.Benches;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Rooms;
using Dunefall.Game.Upgrades.Tree;

namespace Dunefall.Content.People;

/// <summary>Lets the hero take part in what is built: benches hand him tools, he waters the old tree, and he
/// cheers.</summary>
static class HeroBuilding
{
    public static void AddTo(SceneObject hero)
    {
        var closer = new SceneObject("Cheering", active: false)
        {
            new CameraPreset { preset = CameraViews.Talk, uprightPreset = CameraViews.TalkUpright }
        };
        var cheer = new PlayerCheer { whileCheering = closer };
        var watering = new PlayerWateringTree.WateringTreeBehaviour
        {
            animKey = "Water", equipmentItem = Tool.WateringCan,
            timeWatering = 2.2f, delayStartCamera = 1, delayEndCamera = 2.4f,
        };
        hero.Add(new SceneObject("Room Sensor", at: Vector3.UnitY, layer: Layers.Trigger)
        {
            new SphereCollider { radius = 0.3f, isTrigger = true },
            new Player_RoomInteract(),
        });
        hero.Add(new SceneObject("Building")
        {
            new AnimatedEdges_Interact { layerMask = LayerMask.Of(Layers.ZoneMarker), target = hero.transform },
            new PlayerUpgradeBenchInit
            {
                equipment = hero.Get<CharacterEquipment>()!, inventory = hero.Get<CharacterInventory>()!
            },
            new NewToolFlight
            {
                hands = hero.Get<CharacterEquipmentView>()!, cheer = cheer, glitter = EffectList.Sparkles.Name
            },
            cheer,
            closer,
            new BehaviourContainer { behaviours = [new(watering, Enabled: false)] },
            new PlayerWateringTree(),
        });
    }
}
