using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Tests.Player;

/// <summary>Composes simple resources for tests.</summary>
static class Rock
{
    public static readonly CommonItem Stone = New("Stone");
    public static readonly CommonItem Gem = New("Gem");

    public static ExtractableResource Compose(int pieces = 4, float health = 10, string name = "Rock")
    {
        var steps = new SceneObject("Steps");
        for (int i = 0; i < pieces; i++)
            steps.Add(new SceneObject("Piece") { new ExtractableResource_Step() });
        var whole = new SceneObject("Whole") { new MeshView { model = "boulder_1" }, steps };
        var resource = new ExtractableResource
        {
            stepsParent = steps.transform, meshParent = whole.transform, totalHealth = health, element = Stone,
        };
        _ = new SceneObject(name)
        {
            resource,
            new ResourceDrops(),
            new ResourceLook(),
            new ImpactSounds { impactSounds = AudioClips.FindAll("hit_stone") },
            whole,
            new BoxCollider(),
            new TemplateSaveKeysContainer { keys = { [resource] = name } },
        };
        return resource;
    }

    public static void Strike(this ExtractableResource resource, float damage) =>
        resource.Extract(damage, default(System.Numerics.Vector3), 0, 1);

    static CommonItem New(string name)
    {
        var item = new CommonItem { name = name };
        item.attachedTemplates.Add("pickup", new Template(name, () =>
        {
            var view = new SceneObject("View");
            return new SceneObject
            {
                new PickUpResource
                {
                    resourceType = item, view = view.transform,
                    itemIdleAnimation = new() { useRotateAnimation = true },
                },
                new SphereCollider { isTrigger = true },
                view,
            };
        }));
        return item;
    }
}
