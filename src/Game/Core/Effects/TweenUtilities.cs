using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Core.Effects;

/// <summary>Lets a thing flash when it is struck and blink when it wants to be noticed.</summary>
public static class TweenUtilities
{
    /// <summary>Up with a snap and back in twice the time; the thing keeps the colour for its next flash.</summary>
    public static void FlashMaterial(Renderer mesh, float value, float time, int loops = 1, Colour? flashColor = null,
        string parameterKey = Renderer.Lerp) =>
        Pulse(mesh, value, time, 2 * time, Ease.OutBack, Ease.InBack, loops, flashColor, parameterKey);

    /// <summary>Softly up and down. −1 blinks until the returned sequence is killed, which puts the thing's own colours
    /// back.</summary>
    public static Sequence BlinkMaterials(Renderer mesh, float value, float time, int blinksCount,
        Colour? flashColor = null,
        string parameterKey = Renderer.Lerp)
    {
        var blinking = Pulse(mesh, value, time, time, Ease.OutSine, Ease.InSine, blinksCount, flashColor, parameterKey);
        blinking.OnKill(() => mesh.SetFloat(parameterKey, 0))
            .OnComplete(() => mesh.SetColour(Renderer.LerpColour, Colour.White));
        return blinking;
    }

    /// <summary>It ends with the renderer.</summary>
    static Sequence Pulse(Renderer mesh, float value, float rise, float fall, Ease rising, Ease falling, int loops,
        Colour? colour, string key)
    {
        if (colour is { } flash)
            mesh.SetColour(Renderer.LerpColour, flash);
        float lerp = 0;
        mesh.SetFloat(key, 0);
        Tween To(float goal, float time) =>
            Tweening.To(mesh, () => lerp, v => mesh.SetFloat(key, lerp = v), goal, time);
        var pulse = new Sequence(mesh).Append(To(value, rise).SetEase(rising)).Append(To(0, fall).SetEase(falling));
        pulse.SetLoops(loops, LoopMode.Yoyo);
        return pulse;
    }
}
