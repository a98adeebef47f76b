using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Core.Effects;

/// <summary>Makes objects flash when they are struck, and blink to be noticed.</summary>
public static class TweenUtilities
{
    /// <summary>Flashes quickly: the colour appears within <paramref name="time"/> seconds and fades in twice that
    /// time. The object remembers the colour for its next flash.</summary>
    public static void FlashMaterial(Renderer mesh, float value, float time, int loops = 1, Colour? flashColor = null,
        string parameterKey = Renderer.Lerp) =>
        Pulse(mesh, value, time, 2 * time, Ease.OutBack, Ease.InBack, loops, flashColor, parameterKey);

    /// <summary>Blends a colour softly in and out. A count of −1 goes on until the returned sequence is killed, which
    /// brings back the object's own colours.</summary>
    public static Sequence BlinkMaterials(Renderer mesh, float value, float time, int blinksCount,
        Colour? flashColor = null, string parameterKey = Renderer.Lerp)
    {
        var blinking = Pulse(mesh, value, time, time, Ease.OutSine, Ease.InSine, blinksCount, flashColor, parameterKey);
        blinking.OnKill(() => mesh.SetFloat(parameterKey, 0))
            .OnComplete(() => mesh.SetColour(Renderer.LerpColour, Colour.White));
        return blinking;
    }

    /// <summary>Blends the colour in and out. Stops when the renderer is destroyed.</summary>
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
