/*
 * Follows a particle effect through its two ends, first of emitting and then of playing, by
 * running a Stage for chosen times around the kind's length of 1 s and life of 0.5 s.
 */
using Dunefall.Engine.Drawing;
using Xunit;

namespace Dunefall.Engine.Tests.Drawing;

public sealed class ParticleEffectTests
{
    static readonly ParticleKind second = new() { Length = 1, Life = 0.5f };

    [Fact]
    public void An_effect_ends_once_when_its_last_particle_is_gone()
    {
        using var stage = new Stage();
        int finished = 0;
        var effect = stage.Add(new ParticleEffect { kind = second });
        effect.Finished += () => finished++;

        stage.Run(seconds: 0.9);
        Assert.True(effect.IsEmitting);
        // At 1.3 s emission is over, but particles born shortly before 1 s live on until nearly
        // 1.5 s.
        stage.Run(seconds: 0.4);
        Assert.False(effect.IsEmitting);
        Assert.True(effect.IsPlaying);
        stage.Run(seconds: 2);

        Assert.False(effect.IsPlaying);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void A_looping_effect_continues_until_it_is_stopped()
    {
        using var stage = new Stage();
        var effect = stage.Add(new ParticleEffect { kind = second, loop = true });

        stage.Run(seconds: 5);
        Assert.True(effect.IsEmitting);
        effect.Stop();
        // 0.4 s is less than a particle's life, 0.6 s more.
        stage.Run(seconds: 0.4);
        Assert.True(effect.IsPlaying);
        stage.Run(seconds: 0.2);
        Assert.False(effect.IsPlaying);
    }
}
