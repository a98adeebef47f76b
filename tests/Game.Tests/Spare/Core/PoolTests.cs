/*
 * Tests two kinds of pool: effects that VisualEffectPoolSpawner borrows and that return when they
 * have finished, and objects that PoolManager prepares under a name. The first test passes one
 * effect between two spawners to check who may stop it. The second follows the number of waiting
 * instances through timed filling, taking, returning and growth.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Spare.Core.Effects;
using Dunefall.Game.Spare.Core.Pools;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Core;

public sealed class PoolTests : OnStage
{
    static readonly Template stone = new("Stone", () => new SceneObject());
    static readonly Template smoke = new(
        "Smoke",
        () => new SceneObject
        {
            new ParticleEffect { playOnEnable = false, loop = true, kind = new ParticleKind { Life = 0.3f } }
        });

    [Fact]
    public void A_spawner_forgets_an_effect_that_has_returned_to_its_pool()
    {
        var spawner = stage.Add(new VisualEffectPoolSpawner { template = smoke });
        spawner.PlayImpact();
        var effect = spawner.GetInChildren<VisualEffectPoolObject>()!;
        stage.Run(1);
        Assert.False(effect.sceneObject.IsActive);

        var other = stage.Add(new VisualEffectPoolSpawner { template = smoke });
        other.Play();
        // The returned effect is handed to the next spawner instead of a new one being made, so
        // the first must no longer hold on to it.
        Assert.Same(effect, other.GetInChildren<VisualEffectPoolObject>());
        // The first spawner's Stop must leave the effect alone, as it now belongs to the other.
        spawner.Stop();
        stage.Run(2);
        Assert.True(effect.Get<ParticleEffect>()!.IsEmitting, "smoke goes on until its new owner stops it");

        other.Stop();
        other.Play();
        stage.Run(1);
        other.Stop();
        stage.Run(1);
        Assert.Null(other.GetInChildren<VisualEffectPoolObject>());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_prepared_pool_fills_in_batches_and_grows_when_it_is_empty()
    {
        var manager = new PoolManager
        {
            pools =
            {
                ["stones"] = new()
                {
                    PoolTemplate = stone, poolSize = 10, instantlyFilledCount = 4,
                    fillCountToDelay = 2, fillDelay = 0.5f
                }
            },
        };
        stage.Add(manager);
        var waiting = manager.pools["stones"].poolInstances;
        // Four are made at once and the first batch of two follows without delay, which gives 6.
        // Another two come every 0.5 seconds: 8, then 10.
        Assert.Equal(6, waiting.Count);
        stage.Run(0.6);
        Assert.Equal(8, waiting.Count);
        stage.Run(0.5);
        Assert.Equal(10, waiting.Count);

        var oldest = waiting[0];
        // Instances are taken from the front of the list and returned to its end, so the one that
        // has waited longest is used first.
        Assert.Same(oldest, manager.CreateFast("stones", new Vector3(1, 0, 0), Quaternion.Identity));
        manager.DisableFast("stones", oldest);
        Assert.Same(oldest, waiting[^1]);

        manager.CreatePool(stone, "few", 1, autoResizeCount: 3);
        Assert.True(manager.CreateFast("few")!.IsActive);
        Assert.Empty(stage.Problems);
        // The only instance is in use, so the pool grows by three and logs this once. The first
        // call logged nothing.
        Assert.NotNull(manager.CreateFast("few"));
        Assert.Contains("few reached max, auto resize is running", Assert.Single(stage.Problems));
        // An unknown pool name gives null instead of an exception.
        Assert.Null(manager.CreateFast("none"));
    }
}
