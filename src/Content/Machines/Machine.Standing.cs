using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Production;

namespace Dunefall.Content.Machines;

public sealed partial record Machine
{
    /// What is added to the hero's own reach, in metres, when he feeds the machine and when he collects from its pile.
    const float Reach = 1.2f, Draw = 1.2f;

    const float FlyingSize = 0.75f, SlidingSpeed = 2.2f, SecondsInside = 0.4f, Step = 0.46f;

    /// What falls through the tray.
    static readonly ParticleKind Grains = ParticleKind.SandClods with { Size = 0.15f, Burst = 0, PerSecond = 60, Life = 0.4f, Radius = 0.5f, Outwards = 0.1f, Upwards = -0.6f, Gravity = 9 };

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
        var grains = new ParticleEffect { kind = Grains, loop = true, playOnEnable = false };
        factory.onCraftStarted += grains.Play;
        factory.onCraftCompleted += grains.Stop;
        factory.uiProgress = MachineDisplay.Progress(factory, mouth + new Vector3(0, 1.1f, 0));
        into.sceneObject.name = name + " In";
        outOf.sceneObject.name = name + " Out";
        return new SceneObject(name, new Vector3(x, 0, z), yaw, layer: Layers.Wall)
        {
            factory,
            new FactoryBase { resourcesFactory = factory },
            new SandFactoryView { tray = shaking.transform, swing = new Vector3(0.02f, 0, 0.07f), animSpeed = 4, workingSound = rattle },
            new TemplateSaveKeysContainer { keys = { [factory] = name, [into] = name + " In", [outOf] = name + " Out" } },
            new MeshView { model = model },
            new BoxCollider { size = body, center = new Vector3(0, body.Y / 2, 0) },
            new CapsuleCollider { radius = 0.4f, height = 2, center = chuteEnd with { Y = 1 } },
            new SceneObject("Grains", at: new Vector3(0, 0.95f, -0.3f)) { grains },
            rattle, factory.uiProgress, shaking, top, end, into.sceneObject, outOf.sceneObject,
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
        _ = new SceneObject(layer: Layers.Cargo) { pile, sound, new SphereCollider { radius = Reach, center = new Vector3(0, 0.5f, -0.3f), isTrigger = true }, load };
        return pile;
    }

    ResourcesCargo Out()
    {
        // The first column is the one that is nearest to the chute.
        var holder = new SceneObject("Holder", yaw: 180);
        var sound = new AudioSource { spatialBlend = 1 };
        var pile = new ResourcesCargo
        {
            maxResources = pileSize, spacing = new Vector2(Step), heightPadding = 0.08f, heightSpacing = -0.12f,
            resourcesHolder = holder.transform, resourceRotation = Angles.FromEuler(90, 0, 0), triggerRadius = Draw,
            playerCanAddResources = false, audioSource = sound,
        };
        _ = new SceneObject(at: this.pile) { pile, sound, holder, MachineDisplay.Amount(pile) };
        return pile;
    }
}
