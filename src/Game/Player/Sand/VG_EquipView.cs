using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Sand;

/// <summary>Animates the vacuum in the hero's hand: it sucks, and glows and shakes while it is overheated.</summary>
public sealed class VG_EquipView : Component
{
    const float SecondsToGlow = 0.3f;

    static readonly Colour red = new(1, 0, 0);

    Vector3 cacheLocalEuler;
    bool cacheRotations;
    Tween? shakeTween;
    Tween? flashTween;

    /// <summary>Degrees by which the vacuum shakes.</summary>
    public float snakeStrength = 5;
    public required VisualEffect SuckingFx;

    protected override void OnDisable()
    {
        StopShake();
        StopRedFlash();
    }

    public void PlayRedFlash()
    {
        var mesh = GetInChildren<MeshView>()!;
        mesh.SetColour(Renderer.LerpColour, red);
        mesh.SetFloat(Renderer.Lerp, 0);
        flashTween = Tweening.To(mesh, () => mesh.GetFloat(Renderer.Lerp), v => mesh.SetFloat(Renderer.Lerp, v), 1,
            SecondsToGlow)
            .SetEase(Ease.InSine).SetLoops(-1, LoopMode.Yoyo);
    }

    public void StopRedFlash()
    {
        if (flashTween is null)
            return;
        flashTween.Kill();
        flashTween = null;
        GetInChildren<MeshView>(includeInactive: true)?.SetFloat(Renderer.Lerp, 0);
    }

    public void PlayShake()
    {
        if (!cacheRotations)
        {
            cacheLocalEuler = transform.LocalEulerAngles;
            cacheRotations = true;
        }
        shakeTween?.Kill();
        shakeTween = Tweening
            .Shake(transform, () => transform.LocalEulerAngles, v => transform.LocalEulerAngles = v,
                new Vector3(snakeStrength), 1, fadesOut: false)
            .SetLoops(-1);
    }

    public void StopShake()
    {
        if (shakeTween is null)
            return;
        shakeTween.Kill();
        shakeTween = null;
        transform.LocalEulerAngles = cacheLocalEuler;
    }
}
