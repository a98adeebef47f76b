using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Buildings;

/// <summary>The bike workshop, where the hero can build monowheels.</summary>
static class BikeWorkshopSite
{
    public const string FirstWheel = "First Wheel";

    public static void Equip(Site site, Building shed)
    {
        var workshop = new BikeWorkshop
        {
            key = site.Name, recipe = site.Later!,
            upgradePanel = site.AddLaterPanel(shed), upgradeItem = shed.upgradeItem, building = shed,
        };
        shed.builtZone.Add(site.MatBefore(workshop.upgradePanel));
        shed.interactZone.Add(new SceneObject("Wheel on Trial", at: new Vector3(1.55f, 0.8f, -1.12f))
        {
            new Turning { degreesPerSecond = 150 }, new MeshView { model = "workshop_wheel", isStatic = false },
        });
        shed.sceneObject.Add(workshop, OnTrial(),
            new TemplateSaveKeysContainer { keys = { [workshop] = site.Later!.name } });
    }

    /// <summary>Composes the first monowheel, which the hero may ride at once. The story makes it appear.</summary>
    static SceneObject OnTrial()
    {
        var holder = new SceneObject("Holder", at: new Vector3(0, 0.1f, 0));
        return new SceneObject(FirstWheel, at: new Vector3(-2.9f, 0, -2), active: false, layer: Layers.Pickup)
        {
            new SphereCollider { radius = 0.8f, isTrigger = true }, holder, new BlobShadow { radius = 0.5f },
            new EquipPickup
            {
                equipmentItem = Lent.Monowheel, holder = holder.transform,
                destroyAction = EquipPickup.DestroyAction.Diactivate,
            },
        };
    }
}
