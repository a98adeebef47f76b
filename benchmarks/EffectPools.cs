using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Effects;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>A thousand puffs of dust, each taken from its pool, played and returned, 25 in the air at a time.</summary>
public static class EffectPools
{
    const int Effects = 1000;
    const int AtOnce = 25;

    public static void Run()
    {
        ProcessState.Reset();
        var loop = new GameLoop(new HeadlessPlatform());
        var dust = new Template("Dust",
            static () =>
            new SceneObject { new ParticleEffect { kind = ParticleKind.DustPuffs, playOnEnable = false } });
        var service = new FxService { fxTemplates = [dust] };
        SceneManager.Active.Add(new SceneObject("Effects") { service });
        // The lists that things are kept in grow during the first rounds.
        for (int i = 0; i < 3; i++)
            Play(loop, service);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(loop, service);
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        // Dust flies at every step.
        Measures.Print($"allocated by {Effects} effects from their pool", allocated, "bytes", 0, 0);
        ProcessState.Reset();
    }

    static void Play(GameLoop loop, FxService service)
    {
        for (int i = 0; i < Effects; i++)
        {
            service.PlayPooled(new Vector3(i % AtOnce, 0, 0), "Dust");
            if (i % AtOnce == AtOnce - 1)
                for (int frame = 0; frame < 120; frame++)
                    loop.RunFrame();
        }
    }
}
