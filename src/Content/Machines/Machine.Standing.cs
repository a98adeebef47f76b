using System.Numerics;
using Dunefall.Content.Sounds;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Save;
using Dunefall.Game.Production;

namespace Dunefall.Content.Machines;

public sealed partial record Machine
{
    /// Metres round its front from which the hero feeds it, and from which he draws what lies on the pile.
    const float Reach = 1.2f, Draw = 0.8f;

    const float FlyingSize = 0.75f, SlidingSpeed = 2.2f, SecondsInside = 0.4f, Step = 0.46f;

    /// One at a place of the scene. Its piles are known as "NAME In" and "NAME Out".
    public SceneObject Standing(string name, float x, float z, float yaw = 0)
    {
        var (into, outOf) = (In(), Out());
        var shaking = new SceneObject("Tray") { new MeshView { model = tray, isStatic = false } };
        var rattle = new AudioSource { clip = AudioClips.Find(sound), loop = true, spatialBlend = 1 };
        SceneObject top = new("Chute Top", at: chuteTop), end = new("Chute End", at: chuteEnd);
        var factory = new ResourcesFactory
        {
            input = new() { resource = takes, cargo = into, movePoint = into.factoryLoad! }, output = new() { resource = gives, cargo = outOf, movePoint = end.transform },
            craftSettings = new() { baseValue = perSecond }, craftTime = SecondsInside,
            needResourceInput = true, craftOutOfScene = true,
            startPoint = top.transform, endPoint = end.transform, moveSpeed = SlidingSpeed, viewScale = FlyingSize,
        };
        into.sceneObject.name = name + " In";
        outOf.sceneObject.name = name + " Out";
        return new SceneObject(name, new Vector3(x, 0, z), yaw, layer: Layers.Wall)
        {
            factory,
            new FactoryBase { resourcesFactory = factory },
            new SandFactoryView { tray = shaking.transform, workingSound = rattle },
            new TemplateSaveKeysContainer { keys = { [factory] = name, [into] = name + " In", [outOf] = name + " Out" } },
            new MeshView { model = model },
            new BoxCollider { size = body, center = new Vector3(0, body.Y / 2, 0) },
            new CapsuleCollider { radius = 0.4f, height = 2, center = chuteEnd with { Y = 1 } },
            rattle, shaking, top, end, into.sceneObject, outOf.sceneObject,
        };
    }

    /// Inside the machine.
    ResourcesCargo In()
    {
        var load = new SceneObject("Mouth", at: mouth);
        var sound = new AudioSource { spatialBlend = 1 };
        var pile = new ResourcesCargo
        {
            maxResources = new Cell(1, roomFor, 1), resourcesHolder = load.transform, factoryLoad = load.transform,
            hideViews = true, collectableResources = false, resourceScale = FlyingSize, audioSource = sound,
        };
        _ = new SceneObject(layer: Layers.Cargo) { pile, sound, new SphereCollider { radius = Reach, center = chuteEnd, isTrigger = true }, load };
        return pile;
    }

    ResourcesCargo Out()
    {
        var holder = new SceneObject("Holder");
        var sound = new AudioSource { spatialBlend = 1 };
        var pile = new ResourcesCargo
        {
            maxResources = pileSize, spacing = new Vector2(Step), heightPadding = 0.08f, heightSpacing = -0.12f,
            resourcesHolder = holder.transform, resourceRotation = Angles.FromEuler(90, 0, 0), triggerRadius = Draw,
            playerCanAddResources = false, audioSource = sound,
        };
        _ = new SceneObject(at: this.pile) { pile, sound, holder };
        return pile;
    }
}
