using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Places;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.People;

/// How the hero gives away what he carries: at panels when he is asked to, on piles by standing there.
static class HeroHands
{
    public static void AddTo(SceneObject hero)
    {
        var work = new CharacterSmartActionSystem { actorRoot = hero };
        hero.Add(work);
        hero.Add(new Player_SmartObject_Interact { smartActionSystem = work, layermask = LayerMask.Of(Layers.Villager), availableTags = [SmartObjectTag.WaterPump, SmartObjectTag.Kitchen] });
        hero.Add(new SceneObject("Hands", at: new Vector3(0, 0.5f, 0))
        {
            new UP_Finder { layerMask = LayerMask.Of(Layers.UpgradePanel) },
            new Player_Cargo_Interact { inventory = hero.Get<CharacterInventory>()!, mask = LayerMask.Of(Layers.Cargo) },
        });
    }
}
