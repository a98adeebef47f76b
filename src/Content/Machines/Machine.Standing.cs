using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production;

namespace Dunefall.Content.Machines;

public sealed partial record Machine
{
    const float FlyingScale = 0.75f;

    /// <summary>Speed of a piece on the chute, in metres per second.</summary>
    const float SlidingSpeed = 2.2f;
    const float SecondsInside = 0.4f;

    /// <summary>Composes the machine at a place in the scene. Its piles are called "NAME In" and "NAME Out" in
    /// saves.</summary>
    public SceneObject Standing(string name, float x, float z, float yaw = 0)
    {
        var into = Machines.Pile.Inside(name, Mouth, RoomFor);
        var outOf = Machines.Pile.Out(name, Pile, PileSize);
        var slats = new SceneObject("Belt") { new MeshView { model = Belt, isStatic = false } };
        var rattle = new AudioSource { clip = AudioClips.Find(Sounds.work), loop = true, spatialBlend = 1 };
        var start = new AudioSource { variations = AudioClips.FindAll(Sounds.start), spatialBlend = 1 };
        var stop = new AudioSource { variations = AudioClips.FindAll(Sounds.stop), spatialBlend = 1 };
        SceneObject top = new("Chute Top", at: ChuteTop);
        SceneObject end = new("Chute End", at: ChuteEnd);
        SceneObject mat = Prop.FootMat(FootMat);
        var factory = new ResourcesFactory
        {
            input = new() { resource = Takes, cargo = into, movePoint = into.factoryLoad! },
            output = new() { resource = Gives, cargo = outOf, movePoint = end.transform },
            craftSettings = new() { baseValue = PerSecond }, craftTime = SecondsInside,
            needResourceInput = true, craftOutOfScene = true,
            startPoint = top.transform, endPoint = end.transform, moveSpeed = SlidingSpeed, viewScale = FlyingScale,
        };
        factory.uiProgress = MachineDisplay.Progress(factory, Mouth + new Vector3(0, 1.1f, 0));
        var machine = new SceneObject(name, new Vector3(x, 0, z), yaw, layer: Layers.Wall)
        {
            factory,
            new FactoryBase { resourcesFactory = factory },
            new ResourceFinder { mineResources = [Gives], maker = factory, spot = () => into.Spot },
            new SandFactoryView
            {
                belt = slats.transform, slat = Slat, workingSound = rattle, startSound = start, stopSound = stop
            },
            new TemplateSaveKeysContainer { keys = { [factory] = name } },
            new MeshView { model = Model },
            new BoxCollider { size = Body, center = new Vector3(0, Body.Y / 2, 0) },
            new CapsuleCollider { radius = 0.4f, height = 2, center = ChuteEnd with { Y = 1 } },
            rattle, start, stop, factory.uiProgress, slats, top, end, mat, into.sceneObject, outOf.sceneObject,
        };
        if (Grains is var (kind, from))
            machine.Add(Spill(factory, kind, from));
        return machine;
    }

    static SceneObject Spill(ResourcesFactory factory, ParticleKind grains, Vector3 from)
    {
        var falling = new ParticleEffect { kind = grains, loop = true, playOnEnable = false };
        factory.onCraftStarted += falling.Play;
        factory.onCraftCompleted += falling.Stop;
        return new SceneObject("Grains", at: from) { falling };
    }
}
