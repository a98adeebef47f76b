using Dunefall.Content.Mining;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.People;

/// How the hero strikes what gives wood and stone.
static class HeroWork
{
    public static void AddTo(SceneObject hero)
    {
        var aim = new VisionAngle();
        var reach = new VisionAngle();
        hero.Add(new SceneObject("Resource Sensor", layer: Layers.Trigger)
        {
            new SphereCollider { radius = 2.4f, isTrigger = true },
            new Player_ResourceTrigger { closestTargetVision = aim, extractSplashHitArea = reach },
            new SceneObject("Aim") { aim },
            new SceneObject("Reach") { reach },
        });
        hero.Add(new BehaviourContainer
        {
            behaviours =
            [
                new(new ExtractionBehaviour { resourcesToolsRequirements = Mineable.Tools }, Enabled: false),
                new(new DropCubesAnimBehaviour()),
            ],
        });
        hero.Add(new PlayerExtractionComponent());
    }
}
