using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Effects;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures how much garbage a thousand puffs of dust leave. Each one is taken from its pool, played and
/// returned, and 25 are in the air at a time.</summary>
public static class EffectPools
{
    const int Effects = 1000;
    const int EffectsAtOnce = 25;

    public static void Run()
    {
        ProcessState.Reset();
        var loop = new GameLoop(new HeadlessPlatform());
        var dust = new Template("Dust",
            static () =>
            new SceneObject { new ParticleEffect { kind = ParticleKind.DustPuffs, playOnEnable = false } });
        var service = new FxService { fxTemplates = [dust] };
        SceneManager.Active.Add(new SceneObject("Effects") { service });
        // The first rounds aren't counted, because lists still grow to their full size in them.
        for (int i = 0; i < 3; i++)
            Play(loop, service);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(loop, service);
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        // The hero raises dust with every step, so this must leave no garbage at all.
        Measures.Print($"allocated by {Effects} effects from their pool", allocated, "bytes", 0, 0);
        ProcessState.Reset();
    }

    static void Play(GameLoop loop, FxService service)
    {
        for (int i = 0; i < Effects; i++)
        {
            service.PlayPooled(new Vector3(i % EffectsAtOnce, 0, 0), "Dust");
            if (i % EffectsAtOnce == EffectsAtOnce - 1)
                for (int frame = 0; frame < 120; frame++)
                    loop.RunFrame();
        }
    }
}
