using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Pools;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class PoolTests : OnStage
{
    static readonly Template stone = new("Stone", () => new SceneObject());
    static readonly Template dust = new(
        "Dust",
        () => new SceneObject("Dust", yaw: 90)
        {
            new ParticleEffect { playOnEnable = false, kind = new ParticleKind { Length = 0.2f, Life = 0.3f } }
        });
    static readonly Template smoke = new(
        "Smoke",
        () => new SceneObject
        {
            new ParticleEffect { playOnEnable = false, loop = true, kind = new ParticleKind { Life = 0.3f } }
        });

    static SceneObject Take(Vector3 at = default) => PoolService.Instantiate(stone, at, Quaternion.Identity);

    [Fact]
    public void A_pool_lends_the_object_that_came_back_last_or_a_new_one()
    {
        var a = Take();
        var b = Take();
        Assert.False(a.ActiveSelf);
        a.SetActive(true);
        int told = 0;
        a.Get<PoolObject>()!.OnRecycle += () => told++;
        PoolService.Destroy(a);
        PoolService.Destroy(b);
        Assert.False(a.IsActive);

        Assert.Same(b, Take(new Vector3(1, 2, 3)));
        Assert.Equal(new Vector3(1, 2, 3), b.transform.Position);
        Assert.Same(a, Take());
        Assert.NotSame(a, Take());
        PoolService.Destroy(a);
        Assert.Equal(1, told);
        Assert.NotSame(a,
            PoolService.Instantiate<VisualEffectPoolObject>(stone, default, Quaternion.Identity).sceneObject);
    }

    [Fact]
    public void A_delayed_return_is_cancelled_if_the_object_returns_earlier()
    {
        var one = Take();
        one.SetActive(true);
        PoolService.Destroy(one, 0.5f);
        stage.Run(0.4);
        Assert.True(one.IsActive);
        PoolService.Destroy(one);
        Assert.Same(one, Take());
        one.SetActive(true);
        stage.Run(0.5);
        Assert.True(one.IsActive);

        var alone = stage.Add(new SceneObject());
        PoolService.Destroy(alone, 0.1f);
        stage.Run(0.2);
        Assert.True(alone.IsDestroyed);
    }

    [Fact]
    public void An_effect_returns_to_its_pool_with_its_last_particle()
    {
        var fx = stage.Add(new FxService { fxTemplates = [dust], copiedTemplates = [smoke] });
        Assert.Null(fx.PlayInstantiate(new Vector3(0, 0, 4), "Dust"));
        var played = SceneManager.Active.FindObject("Dust(Clone)")!;
        Assert.Equal(4, played.transform.Position.Z);
        stage.Run(0.4);
        Assert.True(played.IsActive);
        stage.Run(0.2);
        Assert.False(played.IsActive);
        played.transform.Rotation = Quaternion.Identity;
        fx.PlayInstantiate(default, "Dust");
        Assert.True(played.IsActive);
        Assert.Equal(90, played.transform.LocalEulerAngles.Y, 0.01f);

        var hero = stage.Add(new SceneObject("Hero", at: new Vector3(5, 0, 0)));
        var copy = fx.PlayInstantiate(new Vector3(5, 1, 0), "Smoke", 1, hero.transform, 2)!;
        Assert.Equal((new Vector3(0, 1, 0), new Vector3(2)), (copy.LocalPosition, copy.LocalScale));
        stage.Run(1.1);
        Assert.True(copy.IsDestroyed);
        Assert.Empty(stage.Problems);
        Assert.Null(fx.PlayInstantiate(default, "Fog"));
        Assert.Contains("FxService.PlayInstantiate; not found fx Fog", Assert.Single(stage.Problems));
    }
}
