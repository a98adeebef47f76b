using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Giving;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Upgrades.Craftables;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.People;

/// <summary>Lets the hero hand over what he carries: to price boards when the player presses their button, and to piles
/// as soon as he stands beside them.</summary>
static class HeroHands
{
    public static void AddTo(SceneObject hero)
    {
        var work = new CharacterSmartActionSystem { actorRoot = hero };
        hero.Add(work, new HeroSight(hero.Get<AlwaysSeen>()!, work));
        hero.Add(new Player_Halt());
        hero.Add(new Player_DropResourceBooster());
        hero.Add(new Player_SmartObject_Interact
        {
            smartActionSystem = work,
            layermask = LayerMask.Of(Layers.Villager),
            availableTags = [SmartObjectTag.WaterPump, SmartObjectTag.Kitchen, SmartObjectTag.BreakableCage,
                SmartObjectTag.PutOutFire, SmartObjectTag.Default],
        });
        hero.Add(new SceneObject("Hands", at: new Vector3(0, 0.5f, 0))
        {
            new UP_Finder { layerMask = LayerMask.Of(Layers.UpgradePanel) },
            new UIConditionModule_Finder { layerMask = LayerMask.Of(Layers.UpgradePanel) },
            new Player_CraftableInteract { layerMask = LayerMask.Of(Layers.Cargo) },
            new Player_Cargo_Interact
            {
                inventory = hero.Get<CharacterInventory>()!, mask = LayerMask.Of(Layers.Cargo)
            },
        });
        hero.Add(new SceneObject("Watering", layer: Layers.Trigger)
        {
            new SphereCollider { radius = 2.2f, isTrigger = true },
            new WateringPlants { equipmentTool = Tool.WateringCan },
        });
    }
}
